/*
 * Turns the heat states that the device reports into setting levels. `Enable` subscribes to the
 * device's signal, and each report goes through `SetState` to `SetThermalLevels`, which looks up
 * the state in a list and hands its levels to `GameSettingsSO`. The two overloads of `SetState`
 * differ only in the list they search.
 */
#include "config/settings/AdaptiveThermalSettingsController.hpp"
#include "config/settings/GameSettingsSO.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(SettingSet) { FIELDS(SettingsType, Level); }
DESCRIBE(AdaptiveThermalSettingsController) { FIELDS(_androidSettings, _iosSettings); }

void AdaptiveThermalSettingsController::Enable(GameSettingsSO& gameSettings)
{
    // The handler keeps `this` and a reference to `gameSettings`, so both must live for as long as
    // the subscription does.
    _listening = Device::Get().onThermalState.Add(&gameSettings, [this, &gameSettings](AndroidThermalState state) {
        Log::Info("<color=red>Thermal state changed to " + std::string(NamesOf(state)[int(state)].name) + "</color>");
        SetState(state, gameSettings);
    });
    Log::Info("<color=red>Thermal State Start Listen</color>");
}

void AdaptiveThermalSettingsController::Disable()
{
    // Nothing to remove if `Enable` has not run yet.
    if (!_listening) return;
    Device::Get().onThermalState.Remove(_listening);
    Log::Info("<color=red>Thermal State Stop Listen</color>");
}

template <class ThermalState>
static void SetThermalLevels(const std::vector<ThermalSetting<ThermalState>>& all, ThermalState state,
                             GameSettingsSO& gameSettings)
{
    // The first entry for a state wins. Without an entry the levels of the previous state stay, so
    // cooling down restores only what the cooler state lists.
    const auto found = std::ranges::find(all, state, &ThermalSetting<ThermalState>::State);
    if (found == all.end()) return;
    for (const SettingSet& set : found->settings) gameSettings.SetSetting(set.SettingsType, set.Level);
}

void AdaptiveThermalSettingsController::SetState(AndroidThermalState state, GameSettingsSO& gameSettings) const
{
    SetThermalLevels(_androidSettings, state, gameSettings);
}

void AdaptiveThermalSettingsController::SetState(IOSThermalState state, GameSettingsSO& gameSettings) const
{
    SetThermalLevels(_iosSettings, state, gameSettings);
}
