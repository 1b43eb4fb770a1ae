#pragma once
#include "engine/object/Asset.hpp"

/// How slippery a collider's surface is.
class PhysicsMaterial final : public Asset {
public:
    DESCRIBED(PhysicsMaterial);
    /// The friction of a collider without a material.
    static constexpr float usualFriction = 0.7f;

    /// 0 = slides for ever. When two surfaces touch, their frictions are multiplied.
    float friction = usualFriction;
};
