#pragma once
#include "engine/object/Asset.hpp"

class IDiNode;
class SceneObject;

/// What an actor does at a spot. It goes on until it calls `EndAction` or is interrupted.
class SmartActionObjectBehaviour : public Object {
public:
    Event<> OnComplete, OnInterupt;

    /// Whether it could begin now.
    virtual bool IsAvailable() const { return true; }
    bool IsRunning() const { return _isRunning; }
    bool IsComplete() const { return _isComplete; }
    /// Whether it goes on where a save has left it.
    bool IsActionLoaded() const { return _isActionLoaded; }
    /// Whether a save should bring the actor back into it.
    bool IsSaveNeeded() const { return _isSaveNeeded; }

    // For whoever runs it
    void MarkActionAsLoaded() { _isActionLoaded = true; }
    void EnterInternal(SceneObject& actor, IDiNode& actorContainer);
    void InteruptInternal();
    void ResetState();

    void EndAction();

protected:
    virtual void Enter(SceneObject& actor, IDiNode& actorContainer) = 0;
    virtual void Exit(bool interupt) = 0;

    bool _isSaveNeeded = true;

private:
    bool _isRunning = false, _isComplete = false, _isActionLoaded = false;
};

/// An action with which a task starts a spot in place of its own.
class SmartActionObjectBehaviourConfig final : public Asset {
public:
    DESCRIBED(SmartActionObjectBehaviourConfig);
    std::shared_ptr<SmartActionObjectBehaviour> Behaviour;
};
