/*
 * Takes the answer from the village manager's `IsVillagerSettled` at each check; the task keeps no
 * state of its own.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/VillageManager.hpp"

/// Asks whether he has a bed.
class IsInDorm final : public ConditionTask<VillagerRoot> {
public:
    DESCRIBED(IsInDorm);

protected:
    bool OnCheck() override { return DiNodeExternal::Get<VillageManager>()->IsVillagerSettled(Agent()); }
};
DESCRIBE(IsInDorm) {}
