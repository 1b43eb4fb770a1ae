#pragma once
#include "crafting/shared/IShopObject.hpp"
#include "engine/object/Describe.hpp"
#include "kernel/services/IService.hpp"

/// Knows the places of the scene where goods are made. The locator knows it.
class ShopObjectsService final : public IService {
public:
    DESCRIBED(ShopObjectsService);

    void AddShopObject(IShopObject& shopObject); ///< once, however often it is added
    void RemoveShopObject(const IShopObject& shopObject);
    /// All places in the order in which they came, without those that have ended.
    std::vector<IShopObject*> GetCollection() const;

private:
    std::vector<Ref<IShopObject>> _shopObjects;
};
