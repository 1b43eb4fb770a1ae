#pragma once
#include "engine/object/Component.hpp"

/// Says how far from the camera things of its scene throw shadows at most.
class ShadowDistanceSetting final : public Component {
public:
    DESCRIBED(ShadowDistanceSetting);
    /// For those who take the camera further away.
    static void Set(float metres);
    static float Get();

protected:
    void OnWake() override { Set(_shadowDistance); }

private:
    float _shadowDistance = 45; ///< metres
};
