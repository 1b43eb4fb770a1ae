#pragma once
#include "engine/object/Describe.hpp"

class GameSettingsSO;

/// What a device with little memory begins with. One whose memory is unknown has enough.
struct AdaptiveLowSettingsConfiguration {
    int LowDeviceGraphicMemoryThreshold = 1024;         ///< megabytes, at most; below 0 = never
    int LowDeviceSystemMemoryThreshold = 2048;          ///< megabytes, at most; below 0 = never
    std::vector<std::string> SetDefaultLowGameSettings; ///< the kinds that begin at level 0 there
    DESCRIBED(AdaptiveLowSettingsConfiguration);

    void SetDefault(GameSettingsSO& gameSettings) const;
};
