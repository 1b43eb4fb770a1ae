#include "engine/behaviour/Task.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

class IsPlayerInputEnabled final : public ConditionTask<> {
public:
    DESCRIBED(IsPlayerInputEnabled);

protected:
    bool OnCheck() override { return User::GetInput().IsOn(); }
};
DESCRIBE(IsPlayerInputEnabled) {}
