/*
 * Holds the one colour of an element; SetAlpha goes through SetColor, so both skip redrawing when
 * nothing changes.
 */
#pragma once
#include "engine/canvas/Element.hpp"

/// Element that shows something in one colour.
class ColoredElement : public Element {
public:
    DESCRIBED(ColoredElement);
    Color GetColor() const { return _color; }
    void SetColor(Color color);
    float GetAlpha() const { return _color.a; }
    void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

private:
    Color _color;
};
