#pragma once

#include "engine/object/Asset.hpp"
#include "engine/time/Curve.hpp"
#include <functional>

class Element;
class Sprite;

/// How an icon flies over the interface to an element. In its curves, time runs from 0 at the start of the flight to 1
/// at the end.
class FlySmoothSpriteAnimation final : public Asset {
public:
    DESCRIBED(FlySmoothSpriteAnimation);

    struct AnimationData {
        Ref<Sprite> sprite;
        Vector2 startPos; ///< units from the middle of `UIEffects`
        Ref<Element> endRect;
        std::function<void()> callback = {}; ///< called when the icon has arrived
    };
    void RunAnimation(AnimationData data) const;

private:
    Vector2 _endOffset;
    Vector2 _sizeDelta;
    float _duration = 0;                                 ///< seconds
    float _height = 200;                                 ///< how far the icon swings out to the left at most, in units
    Curve _movementCurve = Curve::EaseInOut(0, 0, 1, 1); ///< the share of the way that the icon has covered
    /// How far the icon has swung out, as a share of `_height`. Must end at 0, or the icon misses the element.
    Curve _heightCurve = Curve::Straight(0, 0, 1, 1);
    Curve _scaleCurve = Curve::Straight(0, 0, 1, 1);
};
