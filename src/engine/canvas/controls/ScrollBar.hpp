#pragma once
#include "engine/canvas/controls/Control.hpp"
#include "engine/canvas/touch/TouchHandlers.hpp"

/// Shows which part of something long is in view; the player may drag its handle. It hides while all is in view.
class ScrollBar final : public Control, public IDragHandler {
public:
    DESCRIBED(ScrollBar);
    SceneEvent<float> onValueChanged;

    /// Where the handle is: 0 = at the lower or left end, 1 = at the upper or right end.
    float GetValue() const { return _value; }
    void SetValue(float value);
    /// Changes what the bar shows without raising the event. `part`: how much of the whole is in view, 0 to 1.
    void Show(float value, float part);

    void OnDragBegin(const Touch&) override {}
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch&) override {}

private:
    float _value = 1, _part = 1;
    bool _isVertical = true;
    Ref<Element> _handle; ///< its length shows how much is in view
};
