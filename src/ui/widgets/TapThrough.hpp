#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Lets him tap an element on which his thumb can also begin to walk: the element takes no touches, and only a short
/// tap counts.
class TapThrough final : public ElementPart {
public:
    DESCRIBED(TapThrough);
    SceneEvent<> onTap;

protected:
    void OnWake() override;

private:
    void OnRelease();

    Vector2 _start;            ///< where the latest touch of the world began, as `UserInput` measures
    double _began = -INFINITY; ///< unscaled
};
