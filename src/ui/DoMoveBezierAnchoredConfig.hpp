#pragma once
#include "engine/object/Asset.hpp"
#include "engine/time/Ease.hpp"

/// How an icon flies over the interface: on a bow to one side.
class DoMoveBezierAnchoredConfig final : public Asset {
public:
    DESCRIBED(DoMoveBezierAnchoredConfig);
    enum class DirectionType : int { Up, Down, Left, Right };

    DirectionType CurveDirection = DirectionType::Up;
    float CurveIntensity = 0; ///< units that the bow reaches out
    ::Ease Ease = Linear;

    Vector2 GetCurveDirection() const;
};
ENUM_NAMES(DoMoveBezierAnchoredConfig::DirectionType, Up, Down, Left, Right)
