/*
 * Makes trees that can run: it refuses an empty one, then copies the root and binds the copy,
 * never `_root` itself.
 */
#include "engine/behaviour/BehaviourTree.hpp"
#include "engine/object/Copier.hpp"

DESCRIBE(BehaviourTree) { FIELDS(_root); }

std::shared_ptr<TreeNode> BehaviourTree::MakeCopy(const TreeNode::Place& above) const
{
    if (!_root) throw std::runtime_error("the tree " + name + " is empty");
    const std::shared_ptr<TreeNode> copy = Copier().CopyOwned(*_root);
    copy->Bind({above.owner, name, above.depth});
    return copy;
}
