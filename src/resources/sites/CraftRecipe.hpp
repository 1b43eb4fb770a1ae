#pragma once
#include "items/elements/CommonItem.hpp"
#include "items/inventory/InventoryCollection.hpp"

/// Which items a build site needs, and how many it has already.
class CraftRecipe {
public:
    DESCRIBED(CraftRecipe);
    struct RequiredResource {
        Ref<CommonItem> _craftResource; ///< none = an empty entry
        int count = 0;
        int countAdded = 0; ///< may be more than is needed
        DESCRIBED(RequiredResource);

        int remaindedCount() const { return count - countAdded; }
        bool isComplete() const { return countAdded >= count; }
    };
    struct RequiredResourceInfo {
        Ref<CommonItem> resource;
        int neededCount = 0; ///< how many are still missing; below 0 if there are too many
        int addedCount = 0;
    };
    /// An entry, as a save stores it.
    struct SaveRange {
        std::string uniqueKey; ///< name of the item
        int count = 0;         ///< how many the site has already
        DESCRIBED(SaveRange);
    };
    Event<const RequiredResourceInfo&> onResourcesAdded;
    Event<> onRecipeComplete; ///< raised only once

    CraftRecipe() = default;
    explicit CraftRecipe(std::vector<RequiredResource> entries) : _requiredResources(std::move(entries)) {}

    // What it needs
    const std::vector<RequiredResource>& Entries() const { return _requiredResources; }
    /// Replaces all entries by `length` empty ones.
    void SetRequiredLenght(int length);
    void UpdateRecipe(int i, CommonItem* item, int count);
    void ResetAndSetRequiredResources(const InventoryCollection& collection);
    /// Copies the entries of the other recipe, including how much of each item has been deposited there.
    void Reset(const CraftRecipe& other) { _requiredResources = other._requiredResources; }
    /// Adds up what these recipes need, with one entry for each item.
    void MergeRecipes(const std::vector<CraftRecipe>& recipes);
    InventoryCollection GetRequiredResources() const;
    void GetRequiredResourcesNonAlloc(InventoryCollection& collection, bool clearCollection) const;

    // Progress
    /// Adds to the first entry for that item, even if the entry is complete. Items without an entry are ignored.
    void AddResource(const CommonItem& resource, int count);
    float GetRecipeProgress() const; ///< 0 to 1
    bool IsRecipeComplete() const;
    bool HasRemainedResource(const CommonItem* item) const;
    InventoryCollection GetRemainedResources() const;
    /// Fills `list` anew. Returns 0 when nothing is missing, otherwise the length of the list.
    int GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list, bool includeComplete) const;

    std::vector<SaveRange> GetSaveData() const;
    /// Restores what was deposited and raises the same events as a deposit. Items that no longer exist in the game are
    /// skipped.
    void SetSaveData(const std::vector<SaveRange>& range);

private:
    std::vector<RequiredResource> _requiredResources;

    bool _isDone = false;
};

using RequiredResourceInfo = CraftRecipe::RequiredResourceInfo;
