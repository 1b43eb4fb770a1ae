#include "buildings/water/WaterCollector.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"

/// Finds a water collector near him, with its line and the stockpile for his caps.
class FindWater final : public PlaceFinder {
public:
    DESCRIBED(FindWater);

protected:
    void OnUpdate() override
    {
        KeepOrSearch(waterCollector, [this](const WaterCollector& found) {
            if (!TakeQueue(found, SceneObject::Search::All, waterCollectorQueue, waterCollectorEnter)) return false;
            waterCollectorCargo.Set(found.CapCargo());
            return true;
        });
    }

private:
    Required<Ref<WaterCollector>> waterCollector;
    Parameter<Ref<SceneObject>> waterCollectorEnter;
    Parameter<Ref<AgentsQueue>> waterCollectorQueue;
    Parameter<Ref<ResourcesCargo>> waterCollectorCargo; ///< for his caps
};
DESCRIBE(FindWater) { FIELDS(waterCollector, waterCollectorEnter, waterCollectorQueue, waterCollectorCargo); }
