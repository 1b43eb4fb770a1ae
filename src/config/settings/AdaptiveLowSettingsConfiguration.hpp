#pragma once
#include "engine/object/Describe.hpp"

class GameSettingsSO;

/// Decides which settings are lowered at the first start on a device with little memory. A device that does not tell
/// its memory counts as strong. A negative threshold is not checked.
struct AdaptiveLowSettingsConfiguration {
    int LowDeviceGraphicMemoryThreshold = 1024;         ///< megabytes; a device with no more than this is weak
    int LowDeviceSystemMemoryThreshold = 2048;          ///< megabytes; a device with no more than this is weak
    std::vector<std::string> SetDefaultLowGameSettings; ///< kinds of settings that start at level 0 on a weak device
    DESCRIBED(AdaptiveLowSettingsConfiguration);

    void SetDefault(GameSettingsSO& gameSettings) const;
};
