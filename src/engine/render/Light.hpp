#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Asset.hpp"

/// The light of a time of day. Each colour is a vector of its red, green and blue parts, which may exceed 1.
class Light final : public Asset {
public:
    DESCRIBED(Light);
    Vector3 toSun{-0.62f, 0.72f, -0.42f}; ///< the direction in which the sun stands
    Vector3 sun{1.95f, 1.62f, 1.20f};
    Vector3 sky{0.50f, 0.60f, 0.86f};     ///< colour of the light that falls on things from above
    Vector3 bounce{0.62f, 0.44f, 0.30f};  ///< colour of the light that the ground throws up at them
    Vector3 horizon{2.50f, 1.42f, 0.86f}; ///< colour into which far things fade
    Vector3 zenith{0.27f, 0.78f, 1.20f};
    float clouds = 1; ///< brightness of the clouds and of the pale band above the horizon
    float glow = 1;   ///< brightness of glowing things
    float exposure = 0.62f;
    float saturation = 1.04f;
};
