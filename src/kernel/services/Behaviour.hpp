#pragma once
#include "engine/object/Describe.hpp"

class IDiNode;

/// One of the things that a composite object does, such as the player's swimming. It lives in a `BehaviourContainer`.
class Behaviour : public Object {
public:
    DESCRIBED(Behaviour);

    /// Called once. Through `injector` the behaviour finds the other parts of its object.
    virtual void Awake([[maybe_unused]] Ref<IDiNode> injector) {}
    virtual void Enter() {}
    virtual void Exit() {}
    virtual void Update() {}

    bool IsEnabled() const { return _enabled; }
    /// Switches the behaviour on or off, and calls Enter or Exit if that is a change.
    void SetEnabled(bool value);
    /// Calls Update, if the behaviour is enabled.
    void Run();

private:
    bool _enabled = false;
};
