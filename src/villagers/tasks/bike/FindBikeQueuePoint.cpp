#include "engine/behaviour/Task.hpp"
#include "engine/data/Scenes.hpp"
#include "villagers/village/BikeQueue.hpp"

/// Finds where he waits at the bike. From now on the player cannot ride. Run it once for each villager: the bike counts
/// them.
class FindBikeQueuePoint final : public ActionTask<> {
public:
    DESCRIBED(FindBikeQueuePoint);

protected:
    void OnExecute() override
    {
        auto* const bike = Scenes::FindComponent<BikeQueue>();
        if (!bike) return EndAction(false);
        bike->IncreaseVillagersCount();
        bike->SetIsVillagerEndPathToBike(false);
        QueuePoint.Set(bike->QueuePoint());
        EndAction(true);
    }

private:
    Parameter<Ref<SceneObject>> QueuePoint;
};
DESCRIBE(FindBikeQueuePoint) { FIELDS(QueuePoint); }
