#pragma once
#include "engine/object/Component.hpp"

class BehaviourTree;
class TreeNode;

/// Runs a behaviour tree once a frame, and anew in the frame after it has ended. Switched off, it interrupts its tasks;
/// switched on, it starts from the top. Its `Blackboard` stands before it on the same object.
class BehaviourTreeOwner final : public Component {
public:
    DESCRIBED(BehaviourTreeOwner);
    /// Whether one of its own tasks has just switched it off.
    bool IsStopping() const { return _isStopping; }

protected:
    void OnFrame() override;
    void OnDisabled() override;

private:
    void OnAfterRead();
    std::shared_ptr<TreeNode> CopyTree();

    Ref<BehaviourTree> _tree;

    std::shared_ptr<TreeNode> _root;
    bool _isTicking = false, _isStopping = false;
};
