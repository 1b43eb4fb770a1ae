#pragma once
#include "engine/object/Asset.hpp"

class IDiNode;
class SceneObject;

/// What an actor does at a spot. It goes on until it calls `EndAction` or is interrupted.
class SmartActionObjectBehaviour : public Object {
public:
    Event<> OnComplete, OnInterupt;

    /// Whether the action could begin now.
    virtual bool IsAvailable() const { return true; }
    bool IsRunning() const { return _isRunning; }
    bool IsComplete() const { return _isComplete; }
    /// Whether this action was resumed from a save.
    bool IsActionLoaded() const { return _isActionLoaded; }
    /// Whether the actor should be back in this action after a restart.
    bool IsSaveNeeded() const { return _isSaveNeeded; }

    // For the code that runs the action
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

/// An action that a villager's task can start at a spot in place of the spot's own.
class SmartActionObjectBehaviourConfig final : public Asset {
public:
    DESCRIBED(SmartActionObjectBehaviourConfig);
    std::shared_ptr<SmartActionObjectBehaviour> Behaviour;
};
