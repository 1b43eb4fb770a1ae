/*
 * Translates the configured direction into a unit vector whose y axis points up; Up and any
 * unlisted value give {0, 1}.
 */
#include "ui/DoMoveBezierAnchoredConfig.hpp"

DESCRIBE(DoMoveBezierAnchoredConfig) { FIELDS(CurveDirection, CurveIntensity, Ease); }

Vector2 DoMoveBezierAnchoredConfig::GetCurveDirection() const
{
    switch (CurveDirection) {
    case DirectionType::Down:
        return {0, -1};
    case DirectionType::Left:
        return {-1, 0};
    case DirectionType::Right:
        return {1, 0};
    default:
        return {0, 1};
    }
}
