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
    float _height = 200;                                 ///< how far it swings out to the left at most, in units
    Curve _movementCurve = Curve::EaseInOut(0, 0, 1, 1); ///< which share of the way is covered
    Curve _heightCurve = Curve::Straight(0, 0, 1, 1);    ///< share of `_height`; must end at 0, or the icon misses
    Curve _scaleCurve = Curve::Straight(0, 0, 1, 1);
};
