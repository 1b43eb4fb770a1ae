#pragma once
#include "engine/object/Describe.hpp"

class GameSettingsSO;

/// The settings with which a device with little memory starts. Unknown memory counts as enough. A negative threshold
/// switches its check off.
struct AdaptiveLowSettingsConfiguration {
    int LowDeviceGraphicMemoryThreshold = 1024;         ///< megabytes; a device with no more than this is weak
    int LowDeviceSystemMemoryThreshold = 2048;          ///< megabytes; a device with no more than this is weak
    std::vector<std::string> SetDefaultLowGameSettings; ///< kinds of settings that start at level 0 on a weak device
    DESCRIBED(AdaptiveLowSettingsConfiguration);

    void SetDefault(GameSettingsSO& gameSettings) const;
};
