/*
 * Keeps one reference for each place, compared by address. A place that has gone without being
 * removed leaves an empty reference behind, which is skipped whenever the list is handed out as
 * plain pointers.
 */
#include "crafting/shared/ShopObjectsService.hpp"
#include <algorithm>

DESCRIBE(ShopObjectsService) {}

void ShopObjectsService::AddShopObject(IShopObject& shopObject)
{
    if (std::find(_shopObjects.begin(), _shopObjects.end(), &shopObject) == _shopObjects.end())
        _shopObjects.push_back(&shopObject);
}

void ShopObjectsService::RemoveShopObject(const IShopObject& shopObject) { std::erase(_shopObjects, &shopObject); }

std::vector<IShopObject*> ShopObjectsService::GetCollection() const
{
    std::vector<IShopObject*> collection;
    for (const Ref<IShopObject>& shopObject : _shopObjects)
        if (shopObject) collection.push_back(shopObject.Get());
    return collection;
}
