/*
 * Builds a page of cheat buttons from one template and forwards their presses to methods of
 * `UIDebug`. Waking fetches that module first, then makes the plain buttons, whose methods take no
 * argument, and then the switches, whose methods take the new state as a bool. The switches start
 * from the module's save data. Another cheat needs a method of one of these two shapes and a line
 * in `OnWake`.
 */
#include "hud/debug/ButtonData.hpp"
#include "hud/debug/UIDebug.hpp"
#include "ui/UIManager.hpp"

/// The page of the cheats for which the developer's panel has no room.
class OtherCheatsDebugPage final : public Component {
public:
    DESCRIBED(OtherCheatsDebugPage);

protected:
    void OnWake() override
    {
        _uiDebug = UIManager::GetModule<UIDebug>();
        CreateButton("Show Analytics Console", &UIDebug::SetActiveAnalyticsConsole);
        CreateButton("Haptic Settings", &UIDebug::SwitchTapticDebugPopup);
        CreateButton("Set RW Duration", &UIDebug::SetRwDuration);
        CreateButton("Set RW Cooldown", &UIDebug::SetRwCooldown);
        CreateButton("Get Expedition Energy", &UIDebug::RestoreEnergy);
        CreateButton("Spend Expedition Energy", &UIDebug::SpendEnergy);
        CreateButton("Epidemic 1 Villager", &UIDebug::RunEpidemic);

        // These values are read once, at waking, so the page does not follow a change made
        // elsewhere later.
        const UIDebug::SaveData& data = _uiDebug->GetSaveData();
        // The flag is negated: a stored `enableQuest` of false starts this switch in the on state.
        CreateSwitchButton(!data.enableQuest, "Enable Quests", "Disable Quests", &UIDebug::SetQuestState);
        CreateSwitchButton(data.forceEnableGetResources, "Force Enable Get Resources", "Force Disable Get Resource",
                           &UIDebug::ForceEnableGetResources);
        // The stored value is a number, so the switch starts on at exactly 30 and off at 60 or
        // another rate.
        CreateSwitchButton(data.frameRate == 30, "Set MAX 60 FPS", "Set MAX 30 FPS", &UIDebug::SetFrameRate);
        CreateSwitchButton(data.isDisableResources, "Enable Resources", "Disable Resources",
                           &UIDebug::SetEnableResources);
        CreateSwitchButton(data.isEnableEpidemicProcess, "Epidemic\n(On)", "Epidemic\n(Off)",
                           &UIDebug::SwitchEpidemicActivate);
        CreateSwitchButton(data.isAfkInstestitialDebug, "AFK Interstitial Debug ON", "AFK Interstitial Debug OFF",
                           &UIDebug::SwitchAfkTimerDebug);
        CreateSwitchButton(data.isEpidemicSetTimerEnabled, "Epidemic set time 20 sec\n(ON)",
                           "Epidemic set time 20 sec\n(OFF)", &UIDebug::SwitchEpidemicTime);
    }

private:
    // The handler captures `this` and looks up `_uiDebug` at the press, so it depends on this page
    // still existing.
    void CreateButton(const std::string& label, void (UIDebug::*onClick)())
    {
        _buttons.push_back(ButtonData::CreateButton(*_buttonTemplate, *_contentButtons, label,
                                                    [this, onClick] { (*_uiDebug.*onClick)(); }));
    }

    void CreateSwitchButton(bool state, const std::string& enabledLabel, const std::string& disabledLabel,
                            void (UIDebug::*onClick)(bool))
    {
        _buttons.push_back(ButtonData::CreateSwitchButton(*_buttonTemplate, *_contentSwitchButtons, enabledLabel,
                                                          disabledLabel,
                                                          [this, onClick](bool isOn) { (*_uiDebug.*onClick)(isOn); }));
        // Acts on the last entry, so it must directly follow the `push_back` above.
        _buttons.back()->ForceState(state);
    }

    Ref<SceneObject> _buttonTemplate, _contentButtons, _contentSwitchButtons;

    Ref<UIDebug> _uiDebug;
    std::vector<std::shared_ptr<ButtonData>> _buttons;
};

DESCRIBE(OtherCheatsDebugPage) { FIELDS(_buttonTemplate, _contentButtons, _contentSwitchButtons); }
