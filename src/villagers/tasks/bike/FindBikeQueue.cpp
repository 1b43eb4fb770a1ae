#include "engine/behaviour/Task.hpp"
#include "villagers/village/BikeQueue.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include "world/World.hpp"

/// Fails in a scene without one.
class FindBikeQueue final : public ActionTask<> {
public:
    DESCRIBED(FindBikeQueue);

protected:
    void OnExecute() override
    {
        const auto& bikes = Ref(World::GetActualWorld())->All<::BikeQueue>();
        if (bikes.empty()) return EndAction(false);
        BikeQueue.Set(bikes.front().Get());
        StartQueue.Set(BikeQueue->StartQueue());
        EndQueue.Set(BikeQueue->EndQueue());
        Parent.Set(BikeQueue->Parent());
        LookPoint.Set(BikeQueue->LookPoint());
        EndAction(true);
    }

private:
    Parameter<Ref<::BikeQueue>> BikeQueue;
    Parameter<Ref<AgentsQueue>> StartQueue, EndQueue;
    Parameter<Ref<SceneObject>> Parent, LookPoint;
};
DESCRIBE(FindBikeQueue) { FIELDS(BikeQueue, StartQueue, EndQueue, Parent, LookPoint); }
