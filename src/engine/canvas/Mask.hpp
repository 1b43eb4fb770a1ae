#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Hides everything of its element, and of all elements below, that lies outside the element's rectangle. It can't be
/// touched there either.
class Mask : public ElementPart {
public:
    DESCRIBED(Mask);
    /// How many units inside the edges things begin to fade.
    Vector2 GetFade() const { return _fade; }
    void SetFade(Vector2 fade);

    void Apply(Appearance& appearance) const override;

private:
    Vector2 _fade;
};
