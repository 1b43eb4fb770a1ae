#pragma once
#include "engine/object/Asset.hpp"

/// How a collider's surface feels. Without one it feels like the default of this class.
class PhysicsMaterial final : public Asset {
public:
    DESCRIBED(PhysicsMaterial);
    /// 0 = ice. Of two surfaces that touch, both count: they are multiplied.
    float friction = 0.7f;
};
