#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/platform/Screen.hpp"
#include <algorithm>

/// Shrinks a large window on screens that are too small for it, such as a tablet's.
class ScaleToFit final : public ElementPart {
public:
    DESCRIBED(ScaleToFit);

protected:
    void OnWake() override { Engine::Get().onLayout.Add(this, &ScaleToFit::Follow); }

private:
    void Follow()
    {
        const Vector2 pixels = Screen::Size();
        const Vector2 room = Screen::SafeArea().size * (Canvas::shortSide / std::min(pixels.x, pixels.y));
        const Vector2 needed = GetElement().GetSize() + _margin * 2;
        const Vector3 scale = Vector3::one * std::min({1.f, room.x / needed.x, room.y / needed.y});
        if (scale != Owner().GetLocalScale()) Owner().SetLocalScale(scale);
    }

    Vector2 _margin; ///< units to keep free on each side
};
DESCRIBE(ScaleToFit) { FIELDS(_margin); }
