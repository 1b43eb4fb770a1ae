#pragma once
#include "engine/object/Component.hpp"

/// Sets how far from the camera things throw shadows in this scene.
class ShadowDistanceSetting final : public Component {
public:
    DESCRIBED(ShadowDistanceSetting);
    /// Changes the distance during the game, for example when the camera moves away.
    static void Set(float metres);
    static float Get();

protected:
    void OnWake() override { Set(_shadowDistance); }

private:
    float _shadowDistance = 45; ///< metres
};
