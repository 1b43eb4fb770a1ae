#include "quests/actions/GameAction.hpp"
#include "upgrades/conditions/CustomCondition.hpp"

/// Fulfils a `CustomCondition`, with which a level for sale waits for the story. That lasts until the game is closed,
/// and a passed step does not do it again.
class SetUPCustomConditionDone final : public GameAction {
public:
    DESCRIBED(SetUPCustomConditionDone);

    void OnStartAction(SceneObject&) override
    {
        if (_onStart) CustomCondition::SetDone(_uniqueKey);
    }
    void FireAction() override
    {
        if (!_onStart) CustomCondition::SetDone(_uniqueKey);
    }

private:
    bool _onStart = false;  ///< acts when the step begins; false: when it is passed
    std::string _uniqueKey; ///< that of the `CustomCondition`
};
DESCRIBE(SetUPCustomConditionDone) { FIELDS(_onStart, _uniqueKey); }
