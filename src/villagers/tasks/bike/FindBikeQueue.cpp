#include "engine/behaviour/Task.hpp"
#include "engine/data/Scenes.hpp"
#include "villagers/village/BikeQueue.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// Finds the bike, and writes what somebody needs who waits there to ride along. Fails in a scene without a
/// `BikeQueue`.
class FindBikeQueue final : public ActionTask<> {
public:
    DESCRIBED(FindBikeQueue);

protected:
    void OnExecute() override
    {
        BikeQueue.Set(Scenes::FindComponent<::BikeQueue>());
        if (!BikeQueue) return EndAction(false);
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
