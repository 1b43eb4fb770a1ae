#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/layout/GridLayout.hpp"
#include "engine/platform/Screen.hpp"
#include <algorithm>

/// Gives its element another place on screens that are too narrow for its usual one, such as a phone held upright.
class NarrowScreenPlace final : public ElementPart {
public:
    DESCRIBED(NarrowScreenPlace);

protected:
    void OnWake() override
    {
        _usualPosition = GetElement().GetAnchoredPosition();
        _usualSize = GetElement().GetSize();
        if (const auto* const grid = GetComponent<GridLayout>()) _usualCellSize = grid->GetCellSize();
        Screen::OnChanged().Add(this, &NarrowScreenPlace::Follow);
        Follow();
    }

private:
    void Follow()
    {
        const Vector2 pixels = Screen::Size();
        const float width = Screen::SafeArea().size.x * Canvas::shortSide / std::min(pixels.x, pixels.y);
        const bool isNarrow = width < _leastWidth;
        GetElement().SetAnchoredPosition(isNarrow ? _narrowPosition : _usualPosition);
        if (_narrowSize != Vector2{}) GetElement().SetSize(isNarrow ? _narrowSize : _usualSize);
        if (_narrowCellSize != Vector2{})
            Require<GridLayout>().SetCellSize(isNarrow ? _narrowCellSize : _usualCellSize);
    }

    float _leastWidth = 0; ///< units of the safe area that the usual place needs
    Vector2 _narrowPosition;
    Vector2 _narrowSize;     ///< zero = as usual
    Vector2 _narrowCellSize; ///< cell size of the `GridLayout` beside it; zero = as usual

    Vector2 _usualPosition, _usualSize, _usualCellSize;
};
DESCRIBE(NarrowScreenPlace) { FIELDS(_leastWidth, _narrowPosition, _narrowSize, _narrowCellSize); }
