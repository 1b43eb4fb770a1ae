/*
 * Stores an element's colour and asks for redrawing only when it changes.
 */
#include "engine/canvas/ColoredElement.hpp"

DESCRIBE(ColoredElement)
{
    FIELDS(_color);
    OPERATIONS(SetAlpha);
}

void ColoredElement::SetColor(Color color)
{
    if (color == _color) return;
    _color = color;
    MarkChanged();
}
