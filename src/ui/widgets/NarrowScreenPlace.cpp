#include "engine/canvas/Canvas.hpp"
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
        Screen::OnChanged().Add(this, &NarrowScreenPlace::Follow);
        Follow();
    }

private:
    void Follow()
    {
        const Vector2 pixels = Screen::Size();
        const float width = Screen::SafeArea().size.x * Canvas::shortSide / std::min(pixels.x, pixels.y);
        GetElement().SetAnchoredPosition(width < _leastWidth ? _narrowPosition : _usualPosition);
    }

    float _leastWidth = 0; ///< units of the safe area that the usual place needs
    Vector2 _narrowPosition;

    Vector2 _usualPosition;
};
DESCRIBE(NarrowScreenPlace) { FIELDS(_leastWidth, _narrowPosition); }
