#pragma once
#include "engine/object/Asset.hpp"

/// How a collider's surface feels.
class PhysicsMaterial final : public Asset {
public:
    DESCRIBED(PhysicsMaterial);
    /// The friction of a collider without a material.
    static constexpr float usualFriction = 0.7f;

    /// 0 = slides for ever. Of two surfaces that touch, both count: they are multiplied.
    float friction = usualFriction;
};
