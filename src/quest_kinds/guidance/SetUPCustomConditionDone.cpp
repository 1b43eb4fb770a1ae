#include "quests/actions/GameAction.hpp"
#include "upgrades/conditions/CustomCondition.hpp"

/// Fulfils the condition of a level that waits for the story.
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
    bool _onStart = false; ///< when the step begins; false: when it is passed
    std::string _uniqueKey;
};
DESCRIBE(SetUPCustomConditionDone) { FIELDS(_onStart, _uniqueKey); }
