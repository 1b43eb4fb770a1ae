#pragma once
#include "engine/object/Asset.hpp"
#include "engine/time/Ease.hpp"
#include <functional>

class Element;
class Image;
class Sprite;

/// How an icon flies over the interface: in a curve to one side.
class DoMoveBezierAnchoredConfig final : public Asset {
public:
    DESCRIBED(DoMoveBezierAnchoredConfig);
    enum class DirectionType : int { Up, Down, Left, Right };

    float Duration = 0; ///< seconds
    Vector2 StartSizeDelta, EndSizeDelta;
    DirectionType CurveDirection = DirectionType::Up;
    float CurveIntensity = 0; ///< how far the curve swings out, in units
    ::Ease Ease = Linear;

    Vector2 GetCurveDirection() const;

    /// Returns the flying image. Without `disableOnComplete` it stays where it lands, until the caller switches it off.
    Image& RunAnimation(const Element& startRect, const Element& endRect, const Ref<Sprite>& sprite,
                        bool disableOnComplete, std::function<void()> callback = {}) const;
};
ENUM_NAMES(DoMoveBezierAnchoredConfig::DirectionType, Up, Down, Left, Right)
