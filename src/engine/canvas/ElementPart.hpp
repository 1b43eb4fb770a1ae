#pragma once
#include "engine/canvas/Element.hpp"
#include "engine/math/Matrix4.hpp"

/// How an element is shown, with everything below it.
struct Appearance {
    Matrix4 transform;                       ///< from the element's space to the canvas's
    Rect clip{{-1e6f, -1e6f}, {2e6f, 2e6f}}; ///< in the canvas's space; nothing shows outside
    Vector2 clipFade;                        ///< width of the strip along the clip's edges in which things fade out
    bool isCulled = true;                    ///< saves time by leaving out what lies wholly outside the clip
    float alpha = 1;
    float glow = 0;            ///< how far its colours are moved towards white: 0 to 1
    bool isInteractive = true; ///< buttons and the like answer to touches
    bool takesTouches = true;

    bool operator==(const Appearance&) const = default;
    /// False when the element is faded out, clipped away or has no size.
    bool IsVisible() const;
    /// Takes a rectangle in the element's space. Returns the smallest upright rectangle in the canvas's space that
    /// encloses it.
    Rect Enclose(const Rect& rect) const;
};

/// Component that works on the `Element` of the same object.
class ElementPart : public Component {
public:
    DESCRIBED(ElementPart);
    /// Throws when the object has no `Element`.
    Element& GetElement() const;
    /// Changes how the element is shown. Called again after `MarkChanged`.
    virtual void Apply(Appearance&) const {}

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void MarkChanged() const;
};
