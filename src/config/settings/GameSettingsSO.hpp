#pragma once
#include "config/settings/AdaptiveLowSettingsConfiguration.hpp"
#include "config/settings/AdaptiveThermalSettingsController.hpp"
#include "config/settings/GameSettingsData.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Routine.hpp"

/// The graphics settings of this device. They depend on the player's choice, on the device's memory and on its heat,
/// and are kept in the save.
class GameSettingsSO final : public Asset {
public:
    DESCRIBED(GameSettingsSO);

    IGameSetting* GetSetting(std::string_view kind) const; ///< none when the list has no such kind
    void SetSetting(std::string_view kind, int grade);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine ListenToHeat();
    void Load();
    void Save();
    void SetDefault();
    void UpdateAll();

    GameSettingsData _data;
    AdaptiveLowSettingsConfiguration _adaptiveLowSettingsConfiguration;
    AdaptiveThermalSettingsController _adaptiveThermalSettingsController;

    bool _isLoaded = false;
};
