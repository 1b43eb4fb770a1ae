#pragma once
#include "engine/behaviour/Parameter.hpp"

class BehaviourTreeOwner;

/// One line of a behaviour tree. Those that only steer others stand in GeneralNodes.cpp; the game's own are tasks.
/// A text may write a node's first member in place of all: { "Wait": 0.5 }, { "All": [ ... ] }.
class TreeNode : public Object {
public:
    enum class Status { Running, Success, Failure };
    /// Where in which tree a node stands, for messages.
    struct Place {
        BehaviourTreeOwner& owner;
        std::string path;
        int depth = 0;
    };

    /// Makes it and all below it part of a running copy. Throws, with the place, when something does not fit.
    void Bind(const Place& above);
    /// One frame's work; a run begins with the first call after the last one has ended.
    Status Tick();
    /// Ends its run, if there is one, and those of all below it.
    void Interrupt();
    std::string DebugName() const override;

protected:
    /// Called after the node's parameters are bound. What it throws is told with the node's place.
    virtual void OnBind(const Blackboard* /*blackboard*/) {}
    virtual void BindChildren(const Place& /*place*/) {}
    virtual Status OnTick(bool isFirst) = 0;
    virtual void OnInterrupt() {}
    BehaviourTreeOwner& TreeOwner() const { return *_owner; }

private:
    BehaviourTreeOwner* _owner = nullptr; ///< the one that owns this node
    bool _isRunning = false;
};
