#include "buildings/water/WaterPump.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"

/// The pump is his from the moment he finds it.
class FindPumpWater final : public PlaceFinder {
public:
    DESCRIBED(FindPumpWater);

protected:
    void OnUpdate() override
    {
        KeepOrSearch(waterPump, [this](WaterPump& found) {
            if (!found.IsActive()) return false;
            found.SetCharacter(&collider->Owner());
            waterPumpEnter.Set(found.WorkSlot());
            return true;
        });
    }

private:
    Required<Ref<WaterPump>> waterPump;
    Parameter<Ref<SceneObject>> waterPumpEnter;
    Required<Ref<Collider>> collider; ///< his own
};
DESCRIBE(FindPumpWater) { FIELDS(waterPump, waterPumpEnter, collider); }
