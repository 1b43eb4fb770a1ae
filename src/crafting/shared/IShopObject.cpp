/*
 * Looks an item up by comparing pointers, from the front of the list; an item that is not listed
 * gives none and counts as locked.
 */
#include "crafting/shared/IShopObject.hpp"
#include "items/elements/CommonItem.hpp"

CommonItem* ShopObjectCollection::GetElement(const InventoryElement* item) const
{
    for (const ShopObjectElement& element : Collection)
        if (element.Item.Get() == item) return element.Item.Get();
    return nullptr;
}

bool ShopObjectCollection::IsUnlock(const CommonItem* item) const
{
    for (const ShopObjectElement& element : Collection)
        if (element.Item == item) return element.IsUnlock;
    return false;
}
