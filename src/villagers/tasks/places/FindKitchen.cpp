#include "buildings/work_places/Kitchen.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"

/// Finds a kitchen near him, with its line and the stockpile for his caps.
class FindKitchen final : public PlaceFinder {
public:
    DESCRIBED(FindKitchen);

protected:
    void OnUpdate() override
    {
        KeepOrSearch(kitchen, [this](const Kitchen& found) {
            if (!found.IsBuild() || !TakeQueue(found, SceneObject::Search::ActiveOnly, kitchenQueue, kitchenEnter))
                return false;
            kitchenStayPoint.Set(found.CookSlot());
            kitchenCargo.Set(found.MoneyCargo());
            return true;
        });
    }

private:
    Required<Ref<Kitchen>> kitchen;
    Parameter<Ref<SceneObject>> kitchenEnter, kitchenStayPoint; ///< the end of the line; and where the cook stands
    Parameter<Ref<AgentsQueue>> kitchenQueue;
    Parameter<Ref<ResourcesCargo>> kitchenCargo; ///< for his caps
};
DESCRIBE(FindKitchen) { FIELDS(kitchen, kitchenEnter, kitchenStayPoint, kitchenQueue, kitchenCargo); }
