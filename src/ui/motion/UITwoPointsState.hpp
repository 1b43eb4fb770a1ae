#pragma once

#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// Slides its object between two places. In the interface, these are anchored positions.
class UITwoPointsState final : public Component {
public:
    DESCRIBED(UITwoPointsState);

    enum class StartPoint : int { PointA, PointB };

    void ToPointA() { SlideTo(_pointA); }
    void ToPointB() { SlideTo(_pointB); }

protected:
    void OnWake() override;

private:
    Vector3 GetPoint(StartPoint point) const { return point == StartPoint::PointA ? _pointA : _pointB; }
    void SlideTo(Vector3 point);

    Vector3 _pointA, _pointB;
    StartPoint _startPoint = StartPoint::PointA;
    bool _onAwakeToPoint = false; ///< slides to `_onAwakePoint` as soon as it wakes
    StartPoint _onAwakePoint = StartPoint::PointA;

    Tween _slide;
};
ENUM_NAMES(UITwoPointsState::StartPoint, PointA, PointB)
