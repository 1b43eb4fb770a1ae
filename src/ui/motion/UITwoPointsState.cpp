#include "ui/motion/UITwoPointsState.hpp"
#include "engine/canvas/Element.hpp"

DESCRIBE(UITwoPointsState)
{
    FIELDS(_pointA, _pointB, _onAwakeToPoint, _onAwakePoint, _startPoint);
    OPERATIONS(ToPointA, ToPointB);
}

void UITwoPointsState::OnWake()
{
    SlideTo(GetPoint(_startPoint));
    _slide.Complete();
    if (_onAwakeToPoint) SlideTo(GetPoint(_onAwakePoint));
}

void UITwoPointsState::SlideTo(Vector3 point)
{
    constexpr float slideTime = 0.25f;
    _slide.Kill();
    if (auto* const element = GetComponent<Element>())
        _slide = Tween::AnchoredPosition(*element, {point.x, point.y}, slideTime);
    else
        _slide = Tween::LocalPosition(Owner(), point, slideTime);
    _slide.Ease(OutSine);
}
