#pragma once
#include "engine/render/Visual.hpp"

/// Shine of a lamp or a fire: a glow around it and a pool of light on the ground. The darker the day, the stronger the
/// halo.
class Halo final : public Visual {
public:
    DESCRIBED(Halo);

protected:
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    // Authored
    Color _color{0.55f, 0.36f, 0.17f};
    float _radius = 1.5f; ///< metres
    Color _poolColor{0.24f, 0.16f, 0.07f};
    float _poolRadius = 3.6f; ///< metres; 0 = no light on the ground
    float _height = 1.9f;     ///< metres from the ground up to the lamp
};
