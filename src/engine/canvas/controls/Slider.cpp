/*
 * Keeps a number between two limits and shows it through the anchors of a fill and a handle. A
 * touch goes through Follow, which turns its place into a value for SetValue. SetValue stores
 * through ShowValue and raises the event only if the limited result differs from the old one.
 */
#include "engine/canvas/controls/Slider.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(Slider)
{
    FIELDS(_value, _least, _most, _isWhole, _isVertical, _fill, _handle, onValueChanged);
    OPERATIONS(SetValue, ShowValue);
}

void Slider::SetValue(float value)
{
    const float old = _value;
    ShowValue(value);
    if (_value != old) onValueChanged(_value);
}

void Slider::ShowValue(float value)
{
    // The limits come after the rounding and win over it: with `_most` at 2.5, a whole slider
    // given 2.7 stores 2.5.
    _value = std::clamp(_isWhole ? std::nearbyint(value) : value, _least, _most);
    const float share = _most > _least ? (_value - _least) / (_most - _least) : 0;
    if (_fill) _fill->SetAnchors({0, 0}, _isVertical ? Vector2{1, share} : Vector2{share, 1});
    if (!_handle) return;
    const Vector2 place = _isVertical ? Vector2{0.5f, share} : Vector2{share, 0.5f};
    _handle->SetAnchors(place, place);
}

void Slider::SetRange(float least, float most)
{
    _least = least;
    _most = std::max(least, most);
    SetValue(_value);
}

void Slider::Follow(const Touch& touch)
{
    const std::optional<Vector2> point = GetElement().FromScreen(touch.position);
    if (!IsInteractive() || !point) return;
    const Rect rect = GetElement().GetRect();
    const Vector2 inside = *point - rect.position;
    const float share = _isVertical ? inside.y / rect.size.y : inside.x / rect.size.x;
    SetValue(_least + std::clamp(share, 0.f, 1.f) * (_most - _least));
}
