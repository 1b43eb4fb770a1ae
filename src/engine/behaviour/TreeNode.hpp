#pragma once
#include "engine/behaviour/Parameter.hpp"

class BehaviourTreeOwner;

/// A part of a behaviour tree. A node either steers the nodes below it, as those in GeneralNodes.cpp do, or is a
/// `Task`, which does or checks something in the game. Content may leave out the name of a node's first member when it
/// sets no other: { "Wait": 0.5 }, { "All": [ ... ] }.
class TreeNode : public Object {
public:
    enum class Status { Running, Success, Failure };
    /// The place of a node in its tree, for error messages.
    struct Place {
        BehaviourTreeOwner& owner;
        std::string path;
        int depth = 0;
    };

    /// Makes this node, and all nodes below it, part of a running copy of the tree. Throws an error that names the
    /// place when something does not fit.
    void Bind(const Place& above);
    /// Does one frame's work. The first call after a run has ended begins the next run.
    Status Tick();
    /// Interrupts this node and all nodes below it, if they are running.
    void Interrupt();
    std::string DebugName() const override;

protected:
    /// Called after the node's parameters are bound. Errors thrown here are reported with the node's place in the tree.
    virtual void OnBind(const Blackboard* /*blackboard*/) {}
    virtual void BindChildren(const Place& /*place*/) {}
    virtual Status OnTick(bool isFirst) = 0;
    virtual void OnInterrupt() {}
    BehaviourTreeOwner& TreeOwner() const { return *_owner; }

private:
    BehaviourTreeOwner* _owner = nullptr; ///< the one that runs this node's tree
    bool _isRunning = false;
};
