#include "quest_kinds/resources/NodeGroupCondition.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Waits for as many falls as a group has resource nodes. Nodes that are gone for good have fallen; the falls of others
/// are counted from 0 again after a restart or a trip. Has neither progress nor a hint.
class OnDestroy final : public NodeGroupCondition {
public:
    DESCRIBED(OnDestroy);

    void InitCondition(SceneObject&) override { FindNodes(); }
    void Update() override
    {
        if (_resources.empty()) FindNodes(); // the step itself may bring them
    }

private:
    void FindNodes()
    {
        const Ref parent = _useParent ? FindParent() : nullptr;
        if (parent) _resources = FindBelow<ExtractableResource>(*parent);
        if (parent && _resources.empty()) return CompleteCondition(); // all are gone
        for (const auto& node : _resources) {
            if (node && !node->IsGoneForGood())
                node->onFelled.Add(this, &OnDestroy::OnFall);
            else
                OnFall();
        }
    }

    void OnFall()
    {
        if (_isAny || ++_falls >= _resources.size()) CompleteCondition();
    }

    std::vector<Ref<ExtractableResource>> _resources; ///< the nodes to watch, without `_useParent`

    std::size_t _falls = 0;
};
DESCRIBE(OnDestroy) { FIELDS(_resources); }
