/*
 * Ties one on/off control to a list of game settings: the first setting found decides how the
 * control starts, and a later change of the control is written to every kind in the list.
 */
#include "config/settings/GameSettingsSO.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "sounds/UISounds.hpp"

/// A switch that puts settings to level 1 or 0.
class GameSettingsToggle final : public Component {
public:
    DESCRIBED(GameSettingsToggle);

protected:
    void OnWake() override
    {
        _gameSettings = RootDatabase::Get<GameSettingsSO>();
        // Without settings or kinds, `Switch` is not connected, so it can use `_gameSettings`
        // unchecked.
        if (!_gameSettings || _settingsType.empty()) return;
        if (const IGameSetting* first = _gameSettings->GetSetting(_settingsType.front()))
            _toggle->ShowOn((first->Level != 0) != _invert);
        _toggle->onValueChanged.Add(this, &GameSettingsToggle::Switch);
    }

private:
    void Switch(bool value)
    {
        // The same test as in `OnWake`, turned round: with `_invert`, switching on gives true !=
        // true, which is false.
        for (const std::string& kind : _settingsType) _gameSettings->SetSetting(kind, value != _invert);
        UISounds::Instance().PlaySelectSound();
    }

    bool _invert = false; ///< true: the switch is on at level 0
    Ref<Toggle> _toggle;
    std::vector<std::string> _settingsType; ///< kinds; it shows the first

    Ref<GameSettingsSO> _gameSettings;
};

DESCRIBE(GameSettingsToggle) { FIELDS(_invert, _toggle, _settingsType); }
