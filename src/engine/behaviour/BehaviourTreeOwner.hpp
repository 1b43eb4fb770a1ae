#pragma once
#include "engine/object/Component.hpp"

class BehaviourTree;
class TreeNode;

/// Runs a behaviour tree, one step each frame; when the tree has ended, it starts again in the next frame. Switching
/// this off interrupts the tree's tasks; switching it on starts the tree from the top. Needs a `Blackboard` on the same
/// object.
class BehaviourTreeOwner final : public Component {
public:
    DESCRIBED(BehaviourTreeOwner);
    /// True when a task of the tree has just switched this component off. The tasks after it then do nothing.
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
