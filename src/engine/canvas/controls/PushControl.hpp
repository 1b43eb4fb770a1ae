#pragma once
#include "engine/canvas/controls/Control.hpp"
#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/object/Routine.hpp"

/// Control that lights up under the mouse, shrinks while it is pressed, and does something when it is tapped.
class PushControl : public Control, public IPressHandler, public IClickHandler, public IPointHandler {
public:
    DESCRIBED(PushControl);
    void OnPress(const Touch& touch) override;
    void OnRelease(const Touch& touch) override;
    void OnClick() override;
    void OnPointed(bool isPointedAt) override;
    void Apply(Appearance& appearance) const override;

protected:
    void OnDisabled() override;
    virtual void Use() = 0;

private:
    Routine GiveWay();

    bool _isPressed = false, _isMoving = false, _isLit = false;
    float _depth = 0; ///< 0 = at rest, 1 = pressed down
};
