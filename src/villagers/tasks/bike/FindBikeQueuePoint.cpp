#include "engine/behaviour/Task.hpp"
#include "engine/data/Scenes.hpp"
#include "villagers/village/BikeQueue.hpp"

/// Sends him to the bike, which locks the ride. Each run counts one more villager.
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
