#include "quest_kinds/resources/NodeGroupCondition.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Waits for as many falls as a group has resource nodes. Counts from 0 again after a restart or a trip, and has
/// neither progress nor a hint.
class OnDestroy final : public NodeGroupCondition {
public:
    DESCRIBED(OnDestroy);

    void InitCondition(SceneObject&) override
    {
        if (_useParent && FindParent()) _resources = FindBelow<ExtractableResource>(*FindParent());
        for (const auto& node : _resources)
            if (node) node->onFelled.Add(this, &OnDestroy::OnFall);
    }

private:
    void OnFall()
    {
        if (_isAny || ++_falls >= _resources.size()) CompleteCondition();
    }

    std::vector<Ref<ExtractableResource>> _resources; ///< the nodes to watch, without `_useParent`

    std::size_t _falls = 0;
};
DESCRIBE(OnDestroy) { FIELDS(_resources); }
