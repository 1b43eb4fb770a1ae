#pragma once
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/conditions/Condition.hpp"

/// A condition about a group of resource nodes: either a list, or all nodes below a parent.
class NodeGroupCondition : public Condition {
public:
    DESCRIBED(NodeGroupCondition);

protected:
    /// All nodes below the parent, also those that are off.
    template <class Node> static std::vector<Ref<Node>> FindBelow(const SceneObject& parent)
    {
        const auto found = parent.GetComponentsInChildren<Node>(SceneObject::Search::All);
        return {found.begin(), found.end()};
    }
    /// The parent of the group; none when the scene does not have it.
    SceneObject* FindParent() const { return _useKey ? _keyParent.Reference() : _resourcesParent.Get(); }

    bool _useParent = false; ///< watches all nodes below `_resourcesParent`, not a list
    Ref<SceneObject> _resourcesParent;
    /// With `_useParent`: takes the parent from `_keyParent`; `_resourcesParent` must then be empty.
    bool _useKey = false;
    KeyReferenceObject<SceneObject> _keyParent;
    bool _isAny = false; ///< passes as soon as one node falls
};
