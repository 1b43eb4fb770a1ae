#pragma once
#include "engine/input/Touch.hpp"

// Interfaces for components that react to touches. An event goes to the object of the topmost element under the finger.
// If nothing there handles the event, it goes to the nearest parent object that does. Elements in a group that is not
// interactive get no events. Neither does what a tap has just put in the place of the tapped object: whoever taps twice
// by mistake can't have meant it.

class IPressHandler {
public:
    virtual void OnPress(const Touch& touch) = 0;
    /// Called when the finger is lifted, or when it begins to drag a parent object, such as the list around a button.
    virtual void OnRelease(const Touch& touch) = 0;

protected:
    ~IPressHandler() = default;
};

/// Handles a tap: the finger was put down and lifted on the same object.
class IClickHandler {
public:
    virtual void OnClick() = 0;

protected:
    ~IClickHandler() = default;
};

/// Handles a finger that moves while it is down, even outside the element. Drags on a control that is not interactive
/// go to its parent objects, such as the list around a button.
class IDragHandler {
public:
    virtual void OnDragBegin(const Touch& touch) = 0;
    virtual void OnDrag(const Touch& touch) = 0;
    virtual void OnDragEnd(const Touch& touch) = 0;

protected:
    ~IDragHandler() = default;
};

class IPointHandler {
public:
    virtual void OnPointed(bool isPointedAt) = 0; ///< called when the mouse moves over the element, and when it leaves

protected:
    ~IPointHandler() = default;
};

class IWheelHandler {
public:
    virtual void OnWheel(float steps) = 0; ///< above 0: the wheel was turned away from the user

protected:
    ~IWheelHandler() = default;
};
