#pragma once
#include "engine/canvas/controls/ScrollBar.hpp"

/// Shows a part of its content, which the player can drag. Usually there is a `Mask` on the same object.
class ScrollView final : public ElementPart, public IDragHandler, public IWheelHandler {
public:
    DESCRIBED(ScrollView);
    /// Raised with the value of `GetPosition` when the player or code has moved the content.
    SceneEvent<Vector2> onValueChanged;

    Ref<Element> GetContent() const { return _content; }
    /// 0 = the left or lower end of the content is in view, 1 = the right or upper one.
    Vector2 GetPosition() const;
    void SetPosition(Vector2 position);
    float GetVerticalPosition() const { return GetPosition().y; }
    void SetVerticalPosition(float position);
    void SetHorizontalPosition(float position);
    /// Units a second. When the player lets go, the content glides on at this speed and slows down.
    void SetVelocity(Vector2 velocity) { _velocity = velocity; }
    /// Whether the player may drag the content sideways; `SetVertical`: up and down.
    void SetHorizontal(bool value) { _isHorizontal = value; }
    void SetVertical(bool value) { _isVertical = value; }

    void OnDragBegin(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch&) override { _isDragged = false; }
    void OnWheel(float steps) override;

protected:
    void OnWake() override;
    void OnAfterFrame() override;
    void OnDisabled() override;

private:
    /// How far the content would have to move to lie within its bounds again.
    Vector2 GetWayBack() const;
    void Move(Vector2 way);
    void Glide(float seconds);
    void Report();

    Ref<Element> _content;
    Ref<ScrollBar> _horizontalBar, _verticalBar;
    bool _isHorizontal = false, _isVertical = true;
    bool _hasBounds = true; ///< brings the content back when it was dragged too far

    bool _isDragged = false;
    Vector2 _dragged; ///< how far the player has dragged in this frame
    Vector2 _velocity;
    Rect _reported; ///< where the content lay when `onValueChanged` was last raised
    Vector2 _reportedSize;
};
