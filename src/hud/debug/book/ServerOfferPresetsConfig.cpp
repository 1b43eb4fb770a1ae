/*
 * Finds presets by name in a plain vector, and overwrites or appends there, so `AddPreset` never
 * gives a name a second entry.
 */
#include "hud/debug/book/ServerOfferPresetsConfig.hpp"
#include <algorithm>

DESCRIBE(ServerOfferPresetsConfig) { FIELDS(_presets); }
DESCRIBE(ServerOfferPresetsConfig::PresetData) { FIELDS(Name, Data); }

ServerOfferPresetsConfig::PresetData* ServerOfferPresetsConfig::GetPreset(const std::string& presetName)
{
    const auto found = std::ranges::find(_presets, presetName, &PresetData::Name);
    // This points into the vector, so it must not be kept across an `AddPreset` that may grow it.
    return found == _presets.end() ? nullptr : &*found;
}

bool ServerOfferPresetsConfig::AddPreset(const std::string& presetName, const std::string& data)
{
    if (presetName.empty()) return false;
    PresetData* const older = GetPreset(presetName);
    (older ? *older : _presets.emplace_back()) = {presetName, data};
    return !older;
}
