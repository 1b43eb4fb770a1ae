/*
 * Compares the device's graphics memory and system memory with separate limits, and sets the
 * listed settings to level 0 through `GameSettingsSO` when either is too small.
 */
#include "config/settings/AdaptiveLowSettingsConfiguration.hpp"
#include "config/settings/GameSettingsSO.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(AdaptiveLowSettingsConfiguration)
{
    FIELDS(LowDeviceGraphicMemoryThreshold, LowDeviceSystemMemoryThreshold, SetDefaultLowGameSettings);
}

void AdaptiveLowSettingsConfiguration::SetDefault(GameSettingsSO& gameSettings) const
{
    // A value equal to the limit still lowers the settings: with a threshold of 1024, a device
    // with 1024 is lowered and one with 1025 is not.
    const auto lowerFor = [&](std::optional<int> memory, int threshold, const char* reason) {
        if (!memory || threshold < 0 || *memory > threshold) return;
        for (const std::string& kind : SetDefaultLowGameSettings) gameSettings.SetSetting(kind, 0);
        Log::Info(reason);
    };
    // The checks are independent. If both apply, the second sets the same kinds to 0 again.
    lowerFor(Device::Get().graphicsMemory, LowDeviceGraphicMemoryThreshold, "Low graphic memory, set graphics to low");
    lowerFor(Device::Get().systemMemory, LowDeviceSystemMemoryThreshold, "Low system memory, set graphics to low");
}
