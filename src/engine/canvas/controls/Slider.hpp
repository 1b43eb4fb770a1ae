#pragma once
#include "engine/canvas/controls/Control.hpp"
#include "engine/canvas/touch/TouchHandlers.hpp"

/// Shows a value as the length of a bar or the place of a handle; the player may drag it.
class Slider final : public Control, public IPressHandler, public IDragHandler {
public:
    DESCRIBED(Slider);
    SceneEvent<float> onValueChanged;

    float GetValue() const { return _value; }
    void SetValue(float value);
    /// Changes the value without raising the event.
    void ShowValue(float value);
    Ref<Element> GetFillElement() const { return _fill; }
    void SetRange(float least, float most);

    void OnPress(const Touch& touch) override { Follow(touch); }
    void OnRelease(const Touch&) override {}
    void OnDragBegin(const Touch&) override {}
    void OnDrag(const Touch& touch) override { Follow(touch); }
    void OnDragEnd(const Touch&) override {}

protected:
    void OnWake() override { ShowValue(_value); }

private:
    void Follow(const Touch& touch);

    float _value = 0;
    float _least = 0, _most = 1;
    bool _isWhole = false;    ///< takes only whole numbers
    bool _isVertical = false; ///< grows upwards instead of to the right
    Ref<Element> _fill;       ///< reaches from the slider's beginning to the value
    Ref<Element> _handle;     ///< stands at the value
};
