#pragma once
#include "engine/canvas/ColoredElement.hpp"
#include "engine/canvas/drawing/DrawList.hpp"

/// Shows a sprite or, without one, a plain box.
class Image : public ColoredElement {
public:
    DESCRIBED(Image);
    Image() { _takesTouches = true; }

    Ref<Sprite> GetSprite() const { return _sprite; }
    void SetSprite(const Ref<Sprite>& sprite);
    /// How much of the image is shown, as for a progress bar: 0 to 1.
    float GetFill() const { return _fill; }
    void SetFill(float fill);
    /// Keeps the sprite's proportions, and leaves the rest of the rectangle empty.
    void SetKeepsProportions(bool value);

    void Draw(DrawList& list) const override;

private:
    Ref<Sprite> _sprite;
    float _fill = 1;
    FillDirection _fillDirection = FillDirection::Right;
    bool _keepsProportions = false;
};
