#pragma once
#include "engine/behaviour/Parameter.hpp"

class BehaviourTreeOwner;

/// A part of a behaviour tree. A `Task` does or checks something in the game; the nodes in GeneralNodes.cpp steer the
/// nodes below them. In content, { "Wait": 0.5 } is a `Wait` node whose first member is 0.5.
class TreeNode : public Object {
public:
    enum class Status { Running, Success, Failure };
    /// The place of a node in its tree, for error messages.
    struct Place {
        BehaviourTreeOwner& owner;
        std::string path;
        int depth = 0;
    };

    /// Gets this node, and all nodes below it, ready to run. Throws when one of them has a wrong parameter; the error
    /// names that node's place.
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
    BehaviourTreeOwner* _owner = nullptr; ///< runs this node's tree
    bool _isRunning = false;
};
