/*
 * Takes a build site from its recipe to a saved completion. The recipe does the counting, and its
 * events are passed on to the site's own listeners. A site completes through its last deposit, its
 * record or `SetComplete`; `_isCraftComplete` lets only the first of these reach `Close`, until
 * `SetRecipe` clears it.
 */
#include "resources/sites/CraftableObject.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>

DESCRIBE(CraftableObject::SaveStruct) { FIELDS(range, done); }
DESCRIBE(CraftableObject)
{
    FIELDS(_interactable, _needLoadSaves, _disableAtComplete, _debug, _recipe, _enterPoint);
    OPERATIONS(SetInteractable, SetComplete);
}

void CraftableObject::OnWake()
{
    // Must come before `LoadData`: it drops all deposits, and it adds the listeners that restored
    // deposits are reported to.
    SetRecipe(_recipe);
    if (_needLoadSaves) LoadData();
}

void CraftableObject::SetRecipe(const CraftRecipe& recipe)
{
    CraftRecipe merged; // goods that are listed twice would only ever reach the first entry
    merged.MergeRecipes({recipe});
    // This also replaces the recipe's `_isDone`, so the new one can complete again.
    _recipe = merged;
    _recipe.onResourcesAdded.Add(this, &CraftableObject::OnResourceChanged);
    _recipe.onRecipeComplete.Add(this, &CraftableObject::OnCraftComplete);
    _isCraftComplete = false;
}

int CraftableObject::GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list) const
{
    return _recipe.GetRequiredResourcesNonAlloc(list, false);
}

void CraftableObject::OnResourceChanged(const RequiredResourceInfo& info)
{
    onProgressChanged(Progress());
    onResourcesChanged(info);
    onRemainedChanged();
}

// ---- Completion

void CraftableObject::OnCraftComplete()
{
    if (std::exchange(_isCraftComplete, true)) return;
    onCraftCompleted.RaiseGuarded(); // what was paid must reach the record, whatever a listener does
    Close();
}

void CraftableObject::SetComplete()
{
    if (!std::exchange(_isCraftComplete, true)) Close();
}

/// Later saves pass over what is switched off, so the record is written now.
void CraftableObject::Close()
{
    if (_disableAtComplete) Owner().SetActive(false);
    SaveableExtension::ForceSave(*this);
}

// ---- The record

bool CraftableObject::SaveStruct::IsSound() const
{
    // The counts of a finished site do not matter, as `LoadData` ignores them when `done` is set.
    return done || std::ranges::all_of(range, [](const CraftRecipe::SaveRange& added) { return added.count >= 0; });
}

std::string CraftableObject::Save()
{
    if (_debug) Log::Info(_isCraftComplete ? "True" : "False", this);
    return WriteRecord(SaveStruct{_recipe.GetSaveData(), _isCraftComplete});
}

void CraftableObject::LoadData()
{
    SaveStruct saved;
    if (!SaveableExtension::LoadData(*this, saved) && !_loadsAsComplete) return;
    // If the recipe now needs less than was saved, this can complete the site, which then counts
    // as built in this run.
    if (!saved.done && !_loadsAsComplete) return _recipe.SetSaveData(saved.range);
    // Set before the event, because listeners ask `IsCompleteWithSaves` to tell a restored site
    // from a new one.
    _isCompleteWithSaves = true;
    OnCraftComplete();
}
