#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/behaviour/BehaviourTree.hpp"

DESCRIBE(BehaviourTreeOwner) { FIELDS(_tree); }

/// Only to stop the load when something is wrong: the copy that runs is made later, when all variables have their last
/// word.
void BehaviourTreeOwner::OnAfterRead()
{
    if (_tree) CopyTree();
}

std::shared_ptr<TreeNode> BehaviourTreeOwner::CopyTree() { return _tree->MakeCopy({*this, {}}); }

void BehaviourTreeOwner::OnFrame()
{
    if (!_tree) return;
    if (!_root) _root = CopyTree();
    _isTicking = true;
    _root->Tick();
    _isTicking = false;
    if (std::exchange(_isStopping, false)) _root->Interrupt();
}

void BehaviourTreeOwner::OnDisabled()
{
    if (_isTicking)
        _isStopping = true;
    else if (_root)
        _root->Interrupt();
}
