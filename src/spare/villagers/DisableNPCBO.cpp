#include "engine/behaviour/Blackboard.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "villagers/people/VillagerState.hpp"

/// Takes away the nodes under which a villager lay, when he has been rescued in an earlier run.
class DisableNPCBO final : public Component {
public:
    DESCRIBED(DisableNPCBO);

protected:
    void OnWake() override
    {
        const auto* const nodes = _blackboard->FindValue<std::vector<Ref<ExtractableResource>>>("Target Resource");
        if (!nodes || _state->Action() == VillagerState::ActionType::NeedHelp) return;
        for (const Ref<ExtractableResource>& node : *nodes)
            if (node) node->Destroy();
    }

private:
    Ref<VillagerState> _state;
    Ref<Blackboard> _blackboard;
};
DESCRIBE(DisableNPCBO) { FIELDS(_state, _blackboard); }
