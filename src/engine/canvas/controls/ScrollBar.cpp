/*
 * Places the handle by its anchors and turns drags back into values. `SetValue` goes through
 * `Show` and raises the event only when the clamped value differs.
 */
#include "engine/canvas/controls/ScrollBar.hpp"
#include <algorithm>

DESCRIBE(ScrollBar)
{
    FIELDS(_isVertical, _handle, onValueChanged);
    OPERATIONS(SetValue);
}

void ScrollBar::SetValue(float value)
{
    const float old = _value;
    Show(value, _part);
    if (_value != old) onValueChanged(_value);
}

void ScrollBar::Show(float value, float part)
{
    constexpr float shortest = 0.1f; // share of the bar, for a finger to find it
    _value = std::clamp(value, 0.f, 1.f);
    _part = std::clamp(part, shortest, 1.f);
    Owner().SetActive(_part < 1);
    if (!_handle) return;
    // The handle can travel over what it leaves free: value 0.5 with part 0.2 puts it from 0.4 to
    // 0.6.
    const float start = _value * (1 - _part);
    if (_isVertical)
        _handle->SetAnchors({0, start}, {1, start + _part});
    else
        _handle->SetAnchors({start, 0}, {start + _part, 1});
}

void ScrollBar::OnDrag(const Touch& touch)
{
    const std::optional<Vector2> now = GetElement().FromScreen(touch.position);
    const std::optional<Vector2> before = GetElement().FromScreen(touch.position - touch.movement);
    if (!IsInteractive() || !now || !before || _part == 1) return;
    const Vector2 movement = *now - *before, size = GetElement().GetSize();
    // Dividing by the free share keeps the handle under the finger: with part 0.2, a drag over 0.4
    // of the bar changes the value by 0.5. A part of 1 has returned above, as it would divide by
    // 0.
    SetValue(_value + (_isVertical ? movement.y / size.y : movement.x / size.x) / (1 - _part));
}
