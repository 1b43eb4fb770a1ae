#pragma once
#include "engine/object/Asset.hpp"

/// Offers that a tester can load into the `ServerOffersDebugPage`. Offers that he adds here are lost when the game is
/// closed.
class ServerOfferPresetsConfig final : public Asset {
public:
    DESCRIBED(ServerOfferPresetsConfig);
    struct PresetData {
        std::string Name;
        std::string Data; ///< the offer, in the form that the page copies to the clipboard
        DESCRIBED(PresetData);
    };

    const std::vector<PresetData>& Presets() const { return _presets; }
    PresetData* GetPreset(const std::string& presetName); ///< none when no preset has that name
    /// Adds a preset, or replaces the one of that name. Returns whether the preset is new. Does nothing without a name.
    bool AddPreset(const std::string& presetName, const std::string& data);

private:
    std::vector<PresetData> _presets;
};
