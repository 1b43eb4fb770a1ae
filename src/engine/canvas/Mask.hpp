#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Its element and what lies below show only inside the element's rectangle, and can be touched only there.
class Mask : public ElementPart {
public:
    DESCRIBED(Mask);
    /// Units inside the edges over which things fade.
    Vector2 GetFade() const { return _fade; }
    void SetFade(Vector2 fade);

    void Apply(Appearance& appearance) const override;

private:
    Vector2 _fade;
};
