#pragma once
#include "engine/object/Asset.hpp"

/// Offers that a tester can load into the `ServerOffersDebugPage`. Those that he adds last until the game ends.
class ServerOfferPresetsConfig final : public Asset {
public:
    DESCRIBED(ServerOfferPresetsConfig);
    struct PresetData {
        std::string Name;
        std::string Data; ///< as the page copies it to the clipboard
        DESCRIBED(PresetData);
    };

    const std::vector<PresetData>& Presets() const { return _presets; }
    PresetData* GetPreset(const std::string& presetName); ///< none when no preset has that name
    /// Adds a preset and returns true. If one of that name exists, only its data is replaced. Does nothing without a
    /// name.
    bool AddPreset(const std::string& presetName, const std::string& data);

private:
    std::vector<PresetData> _presets;
};
