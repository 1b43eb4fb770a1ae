#include "engine/behaviour/Task.hpp"
#include "villagers/village/BikeQueue.hpp"
#include "world/World.hpp"

/// Sends him to the bike, which locks the ride. Each run counts one more villager.
class FindBikeQueuePoint final : public ActionTask<> {
public:
    DESCRIBED(FindBikeQueuePoint);

protected:
    void OnExecute() override
    {
        const auto& bikes = Ref(World::GetActualWorld())->All<BikeQueue>();
        if (bikes.empty()) return EndAction(false);
        bikes.front()->IncreaseVillagersCount();
        bikes.front()->SetIsVillagerEndPathToBike(false);
        QueuePoint.Set(bikes.front()->QueuePoint());
        EndAction(true);
    }

private:
    Parameter<Ref<SceneObject>> QueuePoint;
};
DESCRIBE(FindBikeQueuePoint) { FIELDS(QueuePoint); }
