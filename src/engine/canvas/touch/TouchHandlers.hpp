#pragma once
#include "engine/input/Touch.hpp"

// What components implement to hear of touches. A touch goes to the topmost element under it; from there upwards, each
// event goes to the first object with components that handle it. Groups that are not interactive keep all away.

class IPressHandler {
public:
    virtual void OnPress(const Touch& touch) = 0;
    /// Also when the finger went on to drag something else.
    virtual void OnRelease(const Touch& touch) = 0;

protected:
    ~IPressHandler() = default;
};

/// The finger came and went on the same object.
class IClickHandler {
public:
    virtual void OnClick() = 0;

protected:
    ~IClickHandler() = default;
};

/// The finger moves on, wherever it goes. A control that is not interactive leaves this to those around it.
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
    virtual void OnPointed(bool isPointedAt) = 0; ///< the mouse has come or gone

protected:
    ~IPointHandler() = default;
};

class IWheelHandler {
public:
    virtual void OnWheel(float steps) = 0; ///< above 0: away from the user

protected:
    ~IWheelHandler() = default;
};
