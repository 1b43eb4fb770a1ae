/*
 * Asks the village manager about the agent at each check and stores nothing, so the answer follows
 * the manager's own record.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/VillageManager.hpp"

/// Asks whether he has arrived in the village.
class IsArrivedToVillage final : public ConditionTask<VillagerRoot> {
public:
    DESCRIBED(IsArrivedToVillage);

protected:
    bool OnCheck() override { return DiNodeExternal::Get<VillageManager>()->IsArrived(Agent()); }
};
DESCRIBE(IsArrivedToVillage) {}
