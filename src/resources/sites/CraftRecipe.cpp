/*
 * Tracks a needed and a deposited count for each listed item, and turns deposits into events. Live
 * deposits and those restored from a save both go through `AddResource`, which reports the change
 * and then, if that was the last missing piece, the completion. Progress, remaining items and
 * completeness are worked out from the two counts on each call, so nothing else has to be kept in
 * step.
 */
#include "resources/sites/CraftRecipe.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include <algorithm>

DESCRIBE(CraftRecipe::RequiredResource) { FIELDS(_craftResource, count); }
DESCRIBE(CraftRecipe::SaveRange) { FIELDS(uniqueKey, count); }
DESCRIBE(CraftRecipe) { FIELDS(_requiredResources); }

// ---- What it needs

void CraftRecipe::SetRequiredLenght(int length) { _requiredResources.assign(length, {}); }

void CraftRecipe::UpdateRecipe(int i, CommonItem* item, int count)
{
    // `at` throws if `i` is outside the list, so the list must be long enough first.
    RequiredResource& entry = _requiredResources.at(i);
    entry._craftResource = item;
    entry.count = count;
}

void CraftRecipe::ResetAndSetRequiredResources(const InventoryCollection& collection)
{
    _requiredResources.clear();
    for (const auto& slot : collection.GetSlots())
        _requiredResources.push_back({dynamic_cast<CommonItem*>(slot->element.Get()), slot->amount});
}

void CraftRecipe::MergeRecipes(const std::vector<CraftRecipe>& recipes)
{
    InventoryCollection sum;
    // `false` keeps the sum of the earlier recipes: 2 and 3 of one item become a single entry of
    // 5. Only needed counts are gathered, so the merged entries start with no deposits.
    for (const CraftRecipe& recipe : recipes) recipe.GetRequiredResourcesNonAlloc(sum, false);
    ResetAndSetRequiredResources(sum);
}

InventoryCollection CraftRecipe::GetRequiredResources() const
{
    InventoryCollection required;
    GetRequiredResourcesNonAlloc(required, false);
    return required;
}

void CraftRecipe::GetRequiredResourcesNonAlloc(InventoryCollection& collection, bool clearCollection) const
{
    if (clearCollection) collection.ClearSlots();
    for (const RequiredResource& entry : _requiredResources)
        if (entry._craftResource) collection.Add(entry._craftResource, entry.count);
}

// ---- How far it is

void CraftRecipe::AddResource(const CommonItem& resource, int count)
{
    const auto entry = std::ranges::find_if(
        _requiredResources, [&](const RequiredResource& listed) { return listed._craftResource == &resource; });
    if (entry == _requiredResources.end()) return;
    entry->countAdded = Amount::Add(entry->countAdded, count);
    // With 3 of 5 deposited, adding 4 reports 7 added and -2 needed. `entry` is not used after
    // this event, so a listener may change the list.
    onResourcesAdded({entry->_craftResource, entry->remaindedCount(), entry->countAdded});
    if (_isDone || !IsRecipeComplete()) return;
    // Set before the event, so a listener that deposits more does not raise it again.
    _isDone = true;
    onRecipeComplete();
}

float CraftRecipe::GetRecipeProgress() const
{
    float total = 0, added = 0;
    for (const RequiredResource& entry : _requiredResources) {
        total += float(entry.count);
        added += float(entry.countAdded);
    }
    // With 4 and 6 needed, and 3 and 2 added, this is 5 / 10 = 0.5. A recipe that needs nothing
    // gives 0 instead of a division by zero; the clamp covers surplus deposits.
    return total == 0 ? 0 : std::clamp(added / total, 0.f, 1.f);
}

bool CraftRecipe::IsRecipeComplete() const
{
    // Also true for a recipe without entries.
    return std::ranges::all_of(_requiredResources, &RequiredResource::isComplete);
}

bool CraftRecipe::HasRemainedResource(const CommonItem* item) const
{
    return std::ranges::any_of(_requiredResources, [item](const RequiredResource& entry) {
        return entry._craftResource == item && !entry.isComplete();
    });
}

InventoryCollection CraftRecipe::GetRemainedResources() const
{
    InventoryCollection remained;
    for (const RequiredResource& entry : _requiredResources)
        if (entry._craftResource) remained.Add(entry._craftResource, entry.remaindedCount());
    return remained;
}

int CraftRecipe::GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list, bool includeComplete) const
{
    list.clear();
    for (const RequiredResource& entry : _requiredResources)
        if (entry._craftResource && (includeComplete || !entry.isComplete()))
            list.push_back({entry._craftResource, entry.remaindedCount(), entry.countAdded});
    // Not the length when all is complete: with `includeComplete`, two finished entries fill the
    // list, yet the result is 0.
    return IsRecipeComplete() ? 0 : int(list.size());
}

// ---- In a record

std::vector<CraftRecipe::SaveRange> CraftRecipe::GetSaveData() const
{
    std::vector<SaveRange> range;
    for (const RequiredResource& entry : _requiredResources)
        if (entry._craftResource) range.push_back({entry._craftResource->name, entry.countAdded});
    return range;
}

// Adds to the present counts, so call it on a recipe without deposits: a saved 3 on top of 3 would
// give 6. A name that is not found, or is no `CommonItem`, ends as null in the cast and is passed
// over.
void CraftRecipe::SetSaveData(const std::vector<SaveRange>& range)
{
    const Ref items = RootDatabase::Get<InventoryRoot>();
    if (!items) return;
    for (const SaveRange& saved : range)
        if (const auto* item = dynamic_cast<CommonItem*>(items->FindElement(saved.uniqueKey)))
            AddResource(*item, saved.count);
}
