#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "engine/behaviour/Task.hpp"

class IsPlayerInputEnabled final : public ConditionTask<> {
public:
DESCRIBED(IsPlayerInputEnabled);

protected:
bool OnCheck() override { return User::GetInput().inputEnabled; }
};
DESCRIBE(IsPlayerInputEnabled) {  }
