#pragma once
#include "engine/time/Sequence.hpp"

class DoMoveBezierAnchoredConfig;
class Element;
class ModelRenderer;
class ParticleSystem;

/// Tweens that several features share. They start by themselves.
class TweeningExtensions {
public:
    /// Scales the object to `toScale` in the first half of `duration`, and to `defaultScale` in the second half.
    static Sequence DOBounce(SceneObject& object, float toScale, float defaultScale, float duration,
                             Ease inBounce = OutBounce, Ease outBounce = InBounce);
    /// Moves the object in an arc, `jumpHeight` high, to the point that lies `offset` away from the target. The target
    /// may move meanwhile.
    static Tween MoveToTransform(SceneObject& object, SceneObject& target, Vector3 offset, float duration,
                                 float jumpHeight = 0);
    /// Moves an element between two anchored positions, in a curve.
    static Tween DoMoveBezierAnchored(Element& element, Vector2 start, Vector2 end, float duration,
                                      const DoMoveBezierAnchoredConfig& config);
    /// `shapeID`: index of the blend shape; `value`: how strong it gets, 0 to 100.
    static Tween DOBlendShapes(ModelRenderer& renderer, int shapeID, float value, float duration);
    /// Fades out all particles of the system.
    static void Fade(ParticleSystem& particles, float seconds);
};
