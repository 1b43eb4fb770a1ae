#pragma once
#include "crafting/shared/IShopObject.hpp"
#include "engine/object/Describe.hpp"
#include "kernel/services/IService.hpp"

/// Knows the places of the scene where goods are made. Found through `DiNodeExternal`.
class ShopObjectsService final : public IService {
public:
    DESCRIBED(ShopObjectsService);

    void AddShopObject(IShopObject& shopObject); ///< adding a place again does nothing
    void RemoveShopObject(const IShopObject& shopObject);
    /// All places that still exist, in the order in which they were added.
    std::vector<IShopObject*> GetCollection() const;

private:
    std::vector<Ref<IShopObject>> _shopObjects;
};
