#pragma once
#include "engine/object/Describe.hpp"

/// A colour over time, or over any other share from 0 to 1. Colour and opacity have keys of their own.
struct Gradient {
    struct ColorKey {
        float time = 0;
        Color color; ///< its opacity doesn't count
        DESCRIBED(ColorKey);
    };
    struct AlphaKey {
        float time = 0, alpha = 1;
        DESCRIBED(AlphaKey);
    };
    std::vector<ColorKey> colors; ///< in the order of their times, like `alphas`; none = white
    std::vector<AlphaKey> alphas; ///< none = opaque

    Color Evaluate(float time) const;
    DESCRIBED(Gradient);
};
