/*
 * Holds a string with its style, and asks `TextLayout` for a layout when drawing or measuring. A
 * change marks the content first and then raises `onChanged`. Setting an equal value does neither,
 * so a handler that sets the same text again causes no endless loop.
 */
#include "engine/canvas/Text.hpp"
#include <cmath>

DESCRIBE(Text)
{
    FIELDS(_text, _style, _outline);
    OPERATIONS(SetText);
}

void Text::SetText(std::string text)
{
    if (text == _text) return;
    _text = std::move(text);
    MarkContentChanged();
    onChanged();
}

void Text::SetFontSize(float size)
{
    TextStyle style = _style;
    style.size = size;
    SetStyle(style);
}

void Text::SetStyle(const TextStyle& style)
{
    if (style == _style) return;
    _style = style;
    MarkContentChanged();
    onChanged();
}

std::shared_ptr<const TextLayout> Text::GetLayout() const { return TextLayout::Of(_text, _style, GetSize()); }

float Text::GetNeededLength(Axis axis) const
{
    if (_text.empty()) return 0;
    // The width is measured without any limit, the height at the element's present width.
    const Vector2 box{axis == Axis::X ? INFINITY : GetSize().x, INFINITY};
    return GetAlong(axis, TextLayout::Of(_text, _style, box)->size);
}

void Text::Draw(DrawList& list) const { list.AddText(*GetLayout(), GetRect().position, GetColor(), _outline); }
