#pragma once
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"

class Button;
class Image;
class Sprite;
class UIOffscreenIndicatorScreen;

/// Stands at the edge of the screen and points at something beyond it; the further away that is, the smaller it gets.
class UIOffscreenIndicator final : public Component {
public:
    DESCRIBED(UIOffscreenIndicator);
    static constexpr int order = 1; ///< the camera has moved by then
    Ref<SceneObject> target;

    /// The second icon may be missing.
    void SetIcon(Sprite* icon, Sprite* icon2);
    /// Replaces all earlier actions.
    void SetButtonAction(std::function<void()> callback);

    /// Where a ray from inside the rectangle leaves it.
    static Vector2 RaycastPoint(const Rect& rect, Vector2 origin, Vector2 direction);
    static Vector2 ConstraintPosition(const Rect& rect, Vector2 point);

protected:
    void OnFirstFrame() override;
    void OnAfterFrame() override;

private:
    void SetRenderActive(bool value);

    Ref<Image> _icon;    ///< stays upright
    Ref<Image> _pointer; ///< turns with its object, and comes and goes with the icon; may be missing
    Ref<Image> _icon2;
    Ref<Button> _button;
    float _minScale = 0.5f, _maxScale = 1;
    float _distanceMultiplier = 1; ///< it is smallest at 100 units beyond the edge, divided by this

    Ref<UIOffscreenIndicatorScreen> _uiOffscreenIndicatorScreen;
};
