/*
 * Collects those entries of a villager's data container that implement `IVillagerState`, in the
 * container's order. The list is built anew for each call and is empty without a container. Its
 * pointers do not own the states, so they must not outlive the container's data.
 */
#include "save/data/DataContainer.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Shows the `VillagersStateService` which of a villager's data it can switch.
class VillagerStateContainer final : public Component, public IVillagerStateContainer {
public:
    DESCRIBED(VillagerStateContainer);

    const std::string& Name() const override { return Owner().name; }
    std::vector<IVillagerState*> GetStates() const override
    {
        std::vector<IVillagerState*> states;
        if (!_dataContainer) return states;
        for (const auto& data : _dataContainer->GetDataList())
            if (auto* const state = dynamic_cast<IVillagerState*>(data.get())) states.push_back(state);
        return states;
    }

private:
    Ref<DataContainer> _dataContainer;
};
DESCRIBE(VillagerStateContainer) { FIELDS(_dataContainer); }
