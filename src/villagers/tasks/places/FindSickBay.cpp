/*
 * Looks up the one sickbay service and copies its queues, stockpile, chip count and drop point to
 * the blackboard in a single run, so that later tasks need not ask the sickbay themselves.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/sickbay/Sickbay.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Writes what an ill villager needs at the sickbay. Fails in a scene without one.
class FindSickBay final : public ActionTask<> {
public:
    DESCRIBED(FindSickBay);

protected:
    void OnExecute() override
    {
        Sickbay* const found = DiNodeExternal::TryGet<Sickbay>();
        // Leaves before the first write, so a failed run keeps all the earlier values.
        if (!found) return EndAction(false);
        sickBay.Set(found);
        enterQueue.Set(found->EnterQueue());
        enterZoneQueue.Set(found->EnterZoneQueue());
        chipsQueue.Set(found->ChipsQueue());
        resourcesCargo.Set(found->GetCargo());
        // The number is read once per run; a later change at the sickbay shows only when this task
        // runs again.
        countAddResources.Set(found->GetCountAddResources());
        pointDropResources.Set(found->PointDropResources());
        EndAction(true);
    }

private:
    Parameter<Ref<Sickbay>> sickBay;
    Parameter<Ref<AgentsQueue>> enterQueue, enterZoneQueue, chipsQueue;
    Parameter<Ref<ResourcesCargo>> resourcesCargo;
    Parameter<int> countAddResources; ///< how many chips he owes for his cure
    Parameter<Ref<SceneObject>> pointDropResources;
};
DESCRIBE(FindSickBay)
{
    FIELDS(sickBay, enterQueue, enterZoneQueue, chipsQueue, resourcesCargo, countAddResources, pointDropResources);
}
