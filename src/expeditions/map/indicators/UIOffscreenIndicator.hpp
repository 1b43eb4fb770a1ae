#pragma once
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"

class Button;
class Image;
class Sprite;
class UIOffscreenIndicatorScreen;

/// An indicator at the edge of the screen that points at an object out of view. It gets smaller the further away the
/// object is.
class UIOffscreenIndicator final : public Component {
public:
    DESCRIBED(UIOffscreenIndicator);
    static constexpr int order = 1; ///< runs after the camera has moved
    Ref<SceneObject> target;

    /// `icon2`: a second picture on the indicator; may be none.
    void SetIcon(const Ref<Sprite>& icon, const Ref<Sprite>& icon2);
    /// Replaces all earlier actions.
    void SetButtonAction(std::function<void()> callback);

    /// The point at which a ray that begins inside the rectangle leaves the rectangle.
    static Vector2 RaycastPoint(const Rect& rect, Vector2 origin, Vector2 direction);
    static Vector2 ConstraintPosition(const Rect& rect, Vector2 point);

protected:
    void OnFirstFrame() override;
    void OnAfterFrame() override;

private:
    void SetRenderActive(bool value);

    Ref<Image> _icon;    ///< stays upright
    Ref<Image> _pointer; ///< turns towards the target; may be missing
    Ref<Image> _icon2;
    Ref<Button> _button;
    float _minScale = 0.5f, _maxScale = 1;
    /// How quickly the indicator shrinks. 1: it has its smallest size when the object is 100 units beyond the edge of
    /// the screen. 2: already at 50 units.
    float _distanceMultiplier = 1;

    Ref<UIOffscreenIndicatorScreen> _uiOffscreenIndicatorScreen;
};
