#pragma once
#include "engine/object/Describe.hpp"

class IDiNode;

/// One of the things that a composite object does, such as the player's swimming. It lives in a `BehaviourContainer`.
class Behaviour : public Object {
public:
    DESCRIBED(Behaviour);

    /// Called once, with the node through which it finds the other parts of its object.
    virtual void Awake([[maybe_unused]] Ref<IDiNode> injector) {}
    virtual void Enter() {}
    virtual void Exit() {}
    virtual void Update() {}

    bool IsEnabled() const { return _enabled; }
    /// Calls Enter or Exit when it changes.
    void SetEnabled(bool value);
    /// Calls Update, if it is enabled.
    void Run();

private:
    bool _enabled = false;
};
