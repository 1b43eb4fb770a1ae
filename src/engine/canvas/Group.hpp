#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Fades an element with everything below it, or keeps the player from using them.
class Group final : public ElementPart {
public:
    DESCRIBED(Group);
    /// At 0 the element cannot be seen, and touches go through it.
    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha);
    /// Whether the controls on and below the element answer to touches.
    void SetInteractive(bool value);
    bool IsInteractive() const { return _isInteractive; }
    /// False: touches go through the element and everything below it.
    void SetBlocksTouches(bool value);
    /// Shields this group from the effects of groups further up.
    void SetIgnoresParents(bool value);

    void Apply(Appearance& appearance) const override;
    /// Applies the groups of the object and of all above it.
    static void ApplyAll(const SceneObject* object, Appearance& appearance);

private:
    float _alpha = 1;
    bool _isInteractive = true;
    bool _blocksTouches = true;
    bool _ignoresParents = false;
};
