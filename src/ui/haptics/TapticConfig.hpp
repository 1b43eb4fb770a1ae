#pragma once
#include "engine/object/Asset.hpp"
#include "ui/haptics/TapticType.hpp"

/// The pulse rates for one type of vibration. Both 0 = no pulses.
struct TapticPreset {
    TapticType type = TapticType::Default;
    int minBPM = 240; ///< pulses a minute
    int maxBPM = 240; ///< pulses a minute
    bool operator==(const TapticPreset&) const = default;
    DESCRIBED(TapticPreset);
};

/// The rates of all vibrations: the asset "Taptic Config". What a developer changes on the device stays in the save.
class TapticConfig final : public Asset {
public:
    DESCRIBED(TapticConfig);
    struct SaveData {
        std::vector<TapticPreset> presets;
        bool areTuned = false; ///< false: from an older version, which stored all, also where nobody had changed any
        DESCRIBED(SaveData);
    };

    static TapticConfig* GetInstance(); ///< returns none when the game has no such asset
    bool IsEnable() const { return _isEnable; }
    bool IsEnableLogs() const { return _isEnableLogs; }
    const std::vector<TapticPreset>& Presets() const { return _presets; }
    int GetMinBPM(TapticType type) const; ///< returns 0 for a type that has no preset
    int GetMaxBPM(TapticType type) const;
    /// Changes the rates of types that are known already. Adds no types.
    void SetPresets(const std::vector<TapticPreset>& presets);

protected:
    void OnEnabled() override;

private:
    void Load();
    void Save();

    bool _isEnable = true;     ///< false: nothing vibrates
    bool _isEnableLogs = true; ///< writes a line to the log for each pulse
    std::vector<TapticPreset> _presets;

    std::vector<TapticPreset> _authoredPresets; ///< `_presets` before anybody has changed them on the device
};
