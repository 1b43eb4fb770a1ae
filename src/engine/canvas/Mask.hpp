#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Clips its element, and everything below it, to the element's rectangle. What lies outside can neither be seen nor
/// touched.
class Mask : public ElementPart {
public:
    DESCRIBED(Mask);
    /// Width of the strip along the edges in which things fade out.
    Vector2 GetFade() const { return _fade; }
    void SetFade(Vector2 fade);

    void Apply(Appearance& appearance) const override;

private:
    Vector2 _fade;
};
