/*
 * Gives `PlaceFinder` the test by which a nearby shop is taken; the base does the search and ends
 * the task.
 */
#include "buildings/work_places/Shop.hpp"
#include "items/elements/CommonItem.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"

/// Finds a shop near him that sells an item, with its line.
class FindShop final : public PlaceFinder {
public:
    DESCRIBED(FindShop);

protected:
    void OnUpdate() override
    {
        KeepOrSearch(shop, [this](const Shop& found) {
            // The item is compared first because `TakeQueue` writes the line as it succeeds, and a
            // shop with other goods must not overwrite it.
            return found.GetShopConfig()->BuyItem() == shopItem.Get() &&
                   TakeQueue(found, SceneObject::Search::All, shopQueue, shopEnter);
        });
    }

private:
    Required<Ref<Shop>> shop;
    Parameter<Ref<SceneObject>> shopEnter;
    Parameter<Ref<AgentsQueue>> shopQueue;
    Required<Ref<CommonItem>> shopItem;
};
DESCRIBE(FindShop) { FIELDS(shop, shopEnter, shopQueue, shopItem); }
