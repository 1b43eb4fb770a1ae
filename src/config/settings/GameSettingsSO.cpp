/*
 * Owns the settings and keeps them in step with the save, the device's memory and its heat.
 * `OnEnabled` ties `Load` and `Save` to the save service and starts a routine that later turns on
 * the heat listener. `Load` takes the stored levels or, without usable ones, the defaults, and
 * then applies them all. Memory and heat both change levels through `SetSetting`.
 */
#include "config/settings/GameSettingsSO.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveDamage.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(GameSettingsSO) { FIELDS(_data, _adaptiveLowSettingsConfiguration, _adaptiveThermalSettingsController); }

static constexpr std::string_view gameSettingsKey = "game_settings_data";

void GameSettingsSO::OnEnabled()
{
    SaveServicePrefs::SubcribeStaticOnLoad(this, &GameSettingsSO::Load);
    SaveServicePrefs::onSaveCallback.Add(this, &GameSettingsSO::Save);
    StartRoutine(*this, ListenToHeat()); // a tween would end with the first scene
}

Routine GameSettingsSO::ListenToHeat()
{
    constexpr float calmDown = 5; // seconds; the start itself warms a device
    // Unscaled, so a paused or slowed game does not stretch the wait.
    co_await UnscaledSeconds{calmDown};
    _adaptiveThermalSettingsController.Enable(*this);
}

void GameSettingsSO::OnDisabled() { _adaptiveThermalSettingsController.Disable(); }

// The list keeps ownership of the returned setting.
IGameSetting* GameSettingsSO::GetSetting(std::string_view kind) const
{
    for (const auto& setting : _data.GameSettings)
        if (setting->GetType().name == kind) return setting.get();
    return nullptr;
}

void GameSettingsSO::SetSetting(std::string_view kind, int grade)
{
    IGameSetting* const setting = GetSetting(kind);
    // Lists of weak-device or heat levels may name a kind that is not here; it is skipped.
    if (!setting) return;
    setting->Level = grade;
    setting->Update();
    Log::Info("Set setting " + std::string(kind) + " to level " + std::to_string(grade));
}

// ---- The save

void GameSettingsSO::Load()
{
    // Set before the text is read, so saving works even after missing or damaged data. Until then
    // `Save` does nothing, as it would overwrite the stored levels with those of the asset.
    _isLoaded = true;
    const std::string text = SaveServicePrefs::GetString(gameSettingsKey);
    if (text.empty()) return SetDefault();
    const std::optional<GameSettingsData> saved = GameSettingsData::Read(text);
    if (!saved) {
        SaveDamage::Report(gameSettingsKey);
        return SetDefault();
    }
    // Only the levels: a kind of setting that is newer than the save stays.
    for (const auto& setting : saved->GameSettings)
        if (IGameSetting* const own = GetSetting(setting->GetType().name)) own->Level = setting->Level;
    // Copying a level does not apply it, so every setting is updated once here.
    UpdateAll();
}

void GameSettingsSO::Save()
{
    if (_isLoaded) SaveServicePrefs::SetString(gameSettingsKey, _data.Write());
}

void GameSettingsSO::SetDefault()
{
    _adaptiveLowSettingsConfiguration.SetDefault(*this);
    // Also applies the settings that the memory check did not touch.
    UpdateAll();
}

void GameSettingsSO::UpdateAll()
{
    for (const auto& setting : _data.GameSettings) setting->Update();
}
