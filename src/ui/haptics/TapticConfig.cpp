/*
 * Holds the pulse rates and carries those changed on the device through the save. `Load` starts
 * from the authored presets and lays the saved ones over them; `Save` stores just the presets that
 * differ from the authored ones. So a type that nobody tuned follows the asset, even if its rates
 * there change later.
 */
#include "ui/haptics/TapticConfig.hpp"
#include "engine/data/Assets.hpp"
#include "save/SaveServicePrefs.hpp"
#include <algorithm>

DESCRIBE(TapticPreset) { FIELDS(type, minBPM, maxBPM); }
DESCRIBE(TapticConfig::SaveData) { FIELDS(presets, areTuned); }
DESCRIBE(TapticConfig) { FIELDS(_isEnable, _isEnableLogs, _presets); }

static constexpr std::string_view tapticConfigKey = "taptic_config_settings";

TapticConfig* TapticConfig::GetInstance() { return Assets::Find<TapticConfig>("Taptic Config"); }

void TapticConfig::OnEnabled()
{
    // `Load` returns to this copy and `Save` compares with it, so it must be taken before either
    // can run.
    _authoredPresets = _presets;
    SaveServicePrefs::SubcribeStaticOnLoad(this, &TapticConfig::Load);
    SaveServicePrefs::onSaveCallback.Add(this, &TapticConfig::Save);
}

void TapticConfig::Load()
{
    SaveData saved;
    if (!SaveService::GetExternalSaveData(tapticConfigKey, saved)) return;
    // Without this, a type that is not in the save would keep the rates of a save loaded before.
    _presets = _authoredPresets;
    if (saved.areTuned) SetPresets(saved.presets);
}

void TapticConfig::Save()
{
    SaveData tuned;
    tuned.areTuned = true;
    for (const TapticPreset& preset : _presets)
        if (std::ranges::count(_authoredPresets, preset) == 0) tuned.presets.push_back(preset);
    SaveService::SetExternalSaveData(tapticConfigKey, tuned);
}

int TapticConfig::GetMinBPM(TapticType type) const
{
    const auto preset = std::ranges::find(_presets, type, &TapticPreset::type);
    return preset == _presets.end() ? 0 : preset->minBPM;
}

int TapticConfig::GetMaxBPM(TapticType type) const
{
    const auto preset = std::ranges::find(_presets, type, &TapticPreset::type);
    return preset == _presets.end() ? 0 : preset->maxBPM;
}

void TapticConfig::SetPresets(const std::vector<TapticPreset>& presets)
{
    // If a type occurs twice in `presets`, the later one stays.
    for (const TapticPreset& preset : presets)
        if (const auto own = std::ranges::find(_presets, preset.type, &TapticPreset::type); own != _presets.end())
            *own = preset;
}
