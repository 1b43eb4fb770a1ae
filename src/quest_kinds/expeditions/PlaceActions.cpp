#include "engine/platform/Log.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "quests/actions/GameAction.hpp"

/// Makes the level of an event the next one that is played at a place.
class LaunchSpecialExpedition final : public GameAction {
public:
    DESCRIBED(LaunchSpecialExpedition);

    void OnStartAction(SceneObject&) override
    {
        if (!_setOnFire) _data->EnableEvent(_expeditionName);
    }

    void FireAction() override
    {
        if (_setOnFire && !(_completeCheck && _data->IsEventGoalComplete(_expeditionName)))
            _data->EnableEvent(_expeditionName);
    }

private:
    Ref<ExpeditionData> _data;
    std::string _expeditionName; ///< the key of the event's level
    /// Acts when the step is passed. False: when it begins, and so also when he comes back from that level, which he
    /// then gets once more: a step that waits for what he brings from there is too late for it.
    bool _setOnFire = false;
    bool _completeCheck = false; ///< with `_setOnFire`: does nothing if the goal of that level has been met
};
DESCRIBE(LaunchSpecialExpedition) { FIELDS(_data, _expeditionName, _setOnFire, _completeCheck); }

/// Locks or unlocks a place on the world map.
class SetExpeditionDisableEnter final : public GameAction {
public:
    DESCRIBED(SetExpeditionDisableEnter);

    void FireAction() override
    {
        _data->SetDisableEnter(_isDisable, _text, _localizationKey);
        Log::Info(std::string("Set expedition disabled enter: ") + (_isDisable ? "True" : "False"));
    }

private:
    Ref<ExpeditionData> _data;
    bool _isDisable = true;                              ///< locks the place; false: unlocks it
    std::string _text = "COMING SOON", _localizationKey; ///< what the marker of the locked place says
};
DESCRIBE(SetExpeditionDisableEnter) { FIELDS(_data, _isDisable, _text, _localizationKey); }

/// Changes what the marker of a locked place says.
class SetLockExpeditionText final : public GameAction {
public:
    DESCRIBED(SetLockExpeditionText);
    void FireAction() override { _data->SetDisableText(_text, _localizationKey); }

private:
    Ref<ExpeditionData> _data;
    std::string _text = "COMING SOON", _localizationKey;
};
DESCRIBE(SetLockExpeditionText) { FIELDS(_data, _text, _localizationKey); }
