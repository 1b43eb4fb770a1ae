#pragma once
#include "resources/sites/CraftRecipe.hpp"

/// Something that is completed by pouring items into it. Keep a `Ref` to it, not a pointer: a `Ref` becomes empty when
/// the object is destroyed.
class ICraftable {
public:
    virtual ~ICraftable() = default;
    /// Raised after each deposit, and when a save restores what was deposited.
    Event<const RequiredResourceInfo&> onResourcesChanged;

    /// Fills `list` anew with the entries that are not complete, and returns their number.
    virtual int GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list) const = 0;
    virtual void AddResource(const CommonItem& resource, int count) = 0;
    /// Where poured items fly to.
    virtual SceneObject& GetResourceEnterPoint() const = 0;
    virtual Vector3 GetOffsetEnterPoint() const = 0;
    virtual bool IsCraftComplete() const = 0;
    virtual bool Interactable() const = 0;

    /// What is still missing.
    InventoryCollection GetRequiredResourcesCollection() const
    {
        std::vector<RequiredResourceInfo> missing;
        GetRequiredResourcesNonAlloc(missing);
        InventoryCollection collection;
        for (const RequiredResourceInfo& entry : missing) collection.Add(entry.resource, entry.neededCount);
        return collection;
    }
};
