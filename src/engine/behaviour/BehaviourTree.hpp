#pragma once
#include "engine/behaviour/TreeNode.hpp"
#include "engine/object/Asset.hpp"

/// Decides at each moment what a character does: its nodes choose between the tasks below them. Each
/// `BehaviourTreeOwner` runs a copy of it.
class BehaviourTree final : public Asset {
public:
    DESCRIBED(BehaviourTree);
    /// Makes a copy that is ready to run. Throws when something in the tree is wrong, such as a variable that the
    /// blackboard of `above.owner` lacks.
    std::shared_ptr<TreeNode> MakeCopy(const TreeNode::Place& above) const;

private:
    std::shared_ptr<TreeNode> _root;
};
