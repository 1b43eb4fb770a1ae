#pragma once
#include "engine/object/Describe.hpp"

/// A colour for each number from 0 to 1, most often a share of a lifetime. Colour and opacity have keys of their own.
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
    std::vector<ColorKey> colors; ///< sorted by time, like `alphas`; none = white
    std::vector<AlphaKey> alphas; ///< none = opaque

    Color Evaluate(float time) const;
    DESCRIBED(Gradient);
};
