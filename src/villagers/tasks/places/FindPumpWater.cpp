#include "buildings/water/WaterPump.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"

/// Finds a free pump near him. From then on it is his.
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
