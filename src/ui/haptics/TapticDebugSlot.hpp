#pragma once
#include "engine/object/Component.hpp"
#include "ui/haptics/TapticConfig.hpp"

class Text;
class TextField;

/// A row of the `TapticDebugPopup`: the two rates of one preset.
class TapticDebugSlot final : public Component {
public:
    DESCRIBED(TapticDebugSlot);

    void Init(const TapticPreset& preset);
    /// Reads both fields. If a field holds no whole number, its rate stays as it was.
    void OnValueChange();
    const TapticPreset& Preset() const { return _preset; }

private:
    void Read(const TextField& field, const std::string& which, int& rate) const;

    Ref<Text> _nameText;
    Ref<TextField> _minValue, _maxValue;

    TapticPreset _preset;
};
