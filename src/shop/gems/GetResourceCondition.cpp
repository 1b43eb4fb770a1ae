/*
 * Holds the two tests that decide whether a missing resource may be offered: one on the player's
 * quest progress, one on the item's recipe. Each is independent of the other.
 */
#include "shop/gems/GetResourceCondition.hpp"
#include "crafting/shared/ShopObjectsService.hpp"
#include "shop/Shopper.hpp"

DESCRIBE(QuestRange) { FIELDS(x, y); }
DESCRIBE(CheckLevelCondition) { FIELDS(_questRange); }

bool CheckLevelCondition::IsValid(const InventoryElement&) const
{
    const int quest = Shopper::QuestId();
    // A range from 3 to 6 allows quests 3, 4 and 5; equal bounds allow none.
    return _questRange.x <= quest && quest < _questRange.y;
}

CheckRecipeUnlockedCondition::CheckRecipeUnlockedCondition(const ShopObjectsService* shopObjectsService)
    : _shopObjectsService(shopObjectsService)
{}

bool CheckRecipeUnlockedCondition::IsValid(const InventoryElement& element) const
{
    if (!_shopObjectsService) return true;
    for (const IShopObject* place : _shopObjectsService->GetCollection()) {
        const ShopObjectCollection made = place->Collection();
        // Returns at the first place that makes the item, whether unlocked or not.
        if (const CommonItem* const item = made.GetElement(&element)) return made.IsUnlock(item);
    }
    // An item that no place makes has no recipe that could be locked.
    return true;
}
