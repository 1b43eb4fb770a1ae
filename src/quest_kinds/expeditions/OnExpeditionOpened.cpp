#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/expeditions/AwayCondition.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until the player is on the world map; or asks whether he has entered the level of an event.
class OnExpeditionOpened final : public AwayCondition {
public:
    DESCRIBED(OnExpeditionOpened);

    void InitCondition(SceneObject&) override
    {
        if (!_checkLevelIsStarted)
            UIExpedition::onShow.Add(this, &Condition::CompleteCondition);
        else if (_data->IsEventStarted(_expeditionName))
            CompleteCondition();
    }

    void OnDisable() override { UIExpedition::onShow.Remove(this, &Condition::CompleteCondition); }
    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_useTargetKey ? _targetKey.Reference() : _target.Get());
    }

private:
    Ref<SceneObject> _target;   ///< what the hint shows
    bool _useTargetKey = false; ///< shows the object of `_targetKey` as hint, not `_target`
    KeyReferenceObject<SceneObject> _targetKey;
    /// Asks only whether the event's level `_expeditionName` of `_data` has been entered before.
    bool _checkLevelIsStarted = false;
    Ref<ExpeditionData> _data;
    std::string _expeditionName;
};
DESCRIBE(OnExpeditionOpened)
{
    FIELDS(_target, _useTargetKey, _targetKey, _checkLevelIsStarted, _data, _expeditionName);
}
