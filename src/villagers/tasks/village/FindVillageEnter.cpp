/*
 * Climbs from `EnterArea` to its entrance, then down to the queue below it, and writes the village
 * manager as well.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/village/VillageEnter.hpp"
#include "villagers/village/VillageManager.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Writes the village, and the line at the entrance to which `EnterArea` belongs.
class FindVillageEnter final : public ActionTask<> {
public:
    DESCRIBED(FindVillageEnter);

protected:
    void OnExecute() override
    {
        // Without an entrance `Queue` keeps its earlier value, and the task still succeeds.
        // Success therefore does not tell that a line was found.
        if (const auto* const enter = EnterArea ? EnterArea->GetComponentInParent<VillageEnter>() : nullptr)
            Queue.Set(enter->Owner().GetComponentInChildren<AgentsQueue>());
        Village.Set(DiNodeExternal::Get<VillageManager>().Get());
        EndAction(true);
    }

private:
    Parameter<Ref<SceneObject>> EnterArea;
    Parameter<Ref<VillageManager>> Village;
    Parameter<Ref<AgentsQueue>> Queue;
};
DESCRIBE(FindVillageEnter) { FIELDS(EnterArea, Village, Queue); }
