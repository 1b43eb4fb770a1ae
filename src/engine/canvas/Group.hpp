#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Fades an element with everything below it, and decides whether the player can use it.
class Group final : public ElementPart {
public:
    DESCRIBED(Group);
    /// At 0 touches go through, too.
    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha);
    /// Whether buttons and the like answer to touches.
    bool IsInteractive() const { return _isInteractive; }
    void SetInteractive(bool value);
    /// Otherwise touches go through to what lies behind.
    bool BlocksTouches() const { return _blocksTouches; }
    void SetBlocksTouches(bool value);
    /// Groups further up do not count here.
    bool IgnoresParents() const { return _ignoresParents; }
    void SetIgnoresParents(bool value);

    void Apply(Appearance& appearance) const override;
    /// Those of the object and of all above it.
    static void ApplyAll(const SceneObject* object, Appearance& appearance);

private:
    float _alpha = 1;
    bool _isInteractive = true;
    bool _blocksTouches = true;
    bool _ignoresParents = false;
};
