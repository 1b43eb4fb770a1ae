#include "engine/behaviour/Task.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

/// Asks whether the player can walk now.
class IsPlayerInputEnabled final : public ConditionTask<> {
public:
    DESCRIBED(IsPlayerInputEnabled);

protected:
    bool OnCheck() override { return User::GetInput().IsOn(); }
};
DESCRIBE(IsPlayerInputEnabled) {}
