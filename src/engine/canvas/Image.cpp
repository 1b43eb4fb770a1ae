/*
 * Draws the sprite within the element's rectangle, or a plain box when there is none; the setters
 * mark the element as changed only for a value that differs.
 */
#include "engine/canvas/Image.hpp"
#include <algorithm>

DESCRIBE(Image)
{
    FIELDS(_sprite, _fill, _fillDirection, _keepsProportions);
    OPERATIONS(SetSprite, SetFill);
}

void Image::SetSprite(const Ref<Sprite>& sprite)
{
    if (_sprite == sprite) return;
    _sprite = sprite;
    MarkChanged();
}

void Image::SetFill(float fill)
{
    fill = std::clamp(fill, 0.f, 1.f);
    if (std::exchange(_fill, fill) != fill) MarkChanged();
}

void Image::SetKeepsProportions(bool value)
{
    if (std::exchange(_keepsProportions, value) != value) MarkChanged();
}

void Image::Draw(DrawList& list) const
{
    Rect rect = GetRect();
    if (!_sprite) return list.AddBox(rect, GetColor());
    if (_keepsProportions) {
        const Vector2 own = _sprite->GetSize();
        // The smaller ratio fits both axes: a 100 by 50 sprite in a 200 by 200 rectangle gets
        // min(2, 4) = 2, so it is drawn 200 by 100.
        const Vector2 size = own * std::min(rect.size.x / own.x, rect.size.y / own.y);
        rect = {rect.Center() - size * 0.5f, size};
    }
    list.AddSprite(*_sprite, rect, GetColor(), _fill, _fillDirection);
}
