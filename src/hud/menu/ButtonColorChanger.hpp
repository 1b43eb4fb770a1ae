#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"
#include <optional>

/// Runs the image of a button through all hues.
class ButtonColorChanger final : public Component {
public:
    DESCRIBED(ButtonColorChanger);
    /// With false, the button gets its own colour back.
    void SetEnable(bool enable);
    static Color GetRandomColor();

protected:
    void OnFrame() override;

private:
    float _changeSpeed = 0.2f; ///< how many times a second it runs through all hues
    bool _enable = false;

    float _hue = 0; ///< 0 to 1
    std::optional<Color> _startColor;
};
