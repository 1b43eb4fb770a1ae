#pragma once
#include "engine/object/Component.hpp"

/// Sets how far from the camera things still throw shadows in its scene.
class ShadowDistanceSetting final : public Component {
public:
    DESCRIBED(ShadowDistanceSetting);
    /// Changes that distance while the game runs, as when the camera moves further away.
    static void Set(float metres);
    static float Get();

protected:
    void OnWake() override { Set(_shadowDistance); }

private:
    float _shadowDistance = 45; ///< metres
};
