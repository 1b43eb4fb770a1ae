#pragma once
#include "engine/platform/Device.hpp"

class GameSettingsSO;

struct SettingSet {
    std::string SettingsType; ///< the kind of the setting, see `IGameSetting`
    int Level = 0;
    DESCRIBED(SettingSet);
};

/// The levels that settings get while the device is as hot as `State` says.
template <class ThermalState> struct ThermalSetting {
    ThermalState State{};
    std::vector<SettingSet> settings;
    DESCRIBED(ThermalSetting);
};
template <class ThermalState> void ThermalSetting<ThermalState>::Describe(TypeBuilder<ThermalSetting>& type)
{
    FIELDS(State, settings);
}

/// When the phone gets hotter or cooler, sets the settings to the levels listed for that heat.
class AdaptiveThermalSettingsController {
public:
    DESCRIBED(AdaptiveThermalSettingsController);

    void Enable(GameSettingsSO& gameSettings);
    void Disable();

    void SetState(AndroidThermalState state, GameSettingsSO& gameSettings) const;
    void SetState(IOSThermalState state, GameSettingsSO& gameSettings) const;

private:
    std::vector<ThermalSetting<AndroidThermalState>> _androidSettings;
    std::vector<ThermalSetting<IOSThermalState>> _iosSettings;

    Subscription _listening{};
};
