#pragma once
#include "items/elements/CommonItem.hpp"
#include "items/inventory/InventoryCollection.hpp"

/// Which items a build site needs, and how many of them it has got.
class CraftRecipe {
public:
    DESCRIBED(CraftRecipe);
    struct RequiredResource {
        Ref<CommonItem> _craftResource; ///< none = an empty place
        int count = 0;
        int countAdded = 0; ///< may be more than is needed
        DESCRIBED(RequiredResource);

        int remaindedCount() const { return count - countAdded; }
        bool isComplete() const { return countAdded >= count; }
    };
    struct RequiredResourceInfo {
        Ref<CommonItem> resource;
        int neededCount = 0; ///< still missing; below 0 after too many
        int addedCount = 0;
    };
    /// One entry in a record.
    struct SaveRange {
        std::string uniqueKey; ///< name of the item
        int count = 0;         ///< deposited
        DESCRIBED(SaveRange);
    };
    Event<const RequiredResourceInfo&> onResourcesAdded;
    Event<> onRecipeComplete; ///< once

    CraftRecipe() = default;
    explicit CraftRecipe(std::vector<RequiredResource> entries) : _requiredResources(std::move(entries)) {}

    // What it needs
    const std::vector<RequiredResource>& Entries() const { return _requiredResources; }
    /// Replaces its entries by so many empty places.
    void SetRequiredLenght(int length);
    void UpdateRecipe(int i, CommonItem* item, int count);
    void ResetAndSetRequiredResources(const InventoryCollection& collection);
    /// Takes over the other recipe, with what has been deposited there.
    void Reset(const CraftRecipe& other) { _requiredResources = other._requiredResources; }
    /// Makes one entry for each item, with all that these recipes need of it.
    void MergeRecipes(const std::vector<CraftRecipe>& recipes);
    InventoryCollection GetRequiredResources() const;
    void GetRequiredResourcesNonAlloc(InventoryCollection& collection, bool clearCollection) const;

    // How far it is
    /// The deposit goes to the first entry of that item, however much that has; other items are ignored.
    void AddResource(const CommonItem& resource, int count);
    float GetRecipeProgress() const; ///< 0 to 1
    bool IsRecipeComplete() const;
    bool HasRemainedResource(const CommonItem* item) const;
    InventoryCollection GetRemainedResources() const;
    /// Replaces what the list holds and gives its length; 0 when the recipe is complete.
    int GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list, bool includeComplete) const;

    std::vector<SaveRange> GetSaveData() const;
    /// Restores what was deposited, with the events of a deposit. Items that the game has no more are passed over.
    void SetSaveData(const std::vector<SaveRange>& range);

private:
    std::vector<RequiredResource> _requiredResources;

    bool _isDone = false;
};

using RequiredResourceInfo = CraftRecipe::RequiredResourceInfo;
