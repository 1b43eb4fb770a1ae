#pragma once
#include "engine/object/Describe.hpp"

class GameSettingsSO;

/// The settings with which a device with little memory starts. Unknown memory counts as enough. A threshold below
/// 0 is never reached.
struct AdaptiveLowSettingsConfiguration {
    int LowDeviceGraphicMemoryThreshold = 1024;         ///< a device with no more megabytes is weak
    int LowDeviceSystemMemoryThreshold = 2048;          ///< a device with no more megabytes is weak
    std::vector<std::string> SetDefaultLowGameSettings; ///< the kinds that start at level 0 on such a device
    DESCRIBED(AdaptiveLowSettingsConfiguration);

    void SetDefault(GameSettingsSO& gameSettings) const;
};
