/*
 * Guides the player by reacting to the workshop window's events. `SetTutorial` only arms the
 * tutorial; `onShowEnd` then leads to `Play`, which picks a recipe slot, locks the other controls
 * and places the hand. `onClick` moves the hand on once the craft has started, and `Stop` ends it
 * all, either right then or at the slot's `onComplete`. `_recipeSlot` must be set before the
 * controls are locked, since it decides which slot stays usable.
 */
#include "crafting/workshop/CraftTableTutorialService.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "crafting/workshop/window/UICraftTableToggle.hpp"
#include "crafting/workshop/window/UICraftTableTutorialView.hpp"
#include "engine/data/Assets.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(CraftTableTutorialService) {}

void CraftTableTutorialService::OnWake()
{
    _uiCraftTable = UIManager::GetModule<UICraftTable>();
    _view = _uiCraftTable->Owner().GetComponentInChildren<UICraftTableTutorialView>(SceneObject::Search::All);
    _uiCraftTable->onShowEnd.Add(this, &CraftTableTutorialService::OnShowUiCraftTable);
    _uiCraftTable->onClick.Add(this, &CraftTableTutorialService::MoveHandToRecipeSlot);
}

void CraftTableTutorialService::SetTutorial(UpgradeRecipe* recipe, bool freeSkip, TypeTutorial typeTutorial)
{
    _recipe = recipe ? recipe : Assets::Find<UpgradeRecipe>("Plank Craft Table Recipe");
    _isActive = _needAddResources = true;
    _hasFreeSkip = freeSkip;
    _typeTutorial = typeTutorial;
}

// ---- At each opening

void CraftTableTutorialService::OnShowUiCraftTable()
{
    if (_isActive) DelayCall(0, [this] { Play(); });
}

void CraftTableTutorialService::Play()
{
    CraftTableSlot* const entry = _uiCraftTable->FindSlot(_recipe.Get());
    const bool isUnderWay = _uiCraftTable->GetRecipeSlot(_recipe.Get());
    // A start already counts towards the limit. With `maxCraft` 1, the running craft makes
    // `IsMaxCraft` true, yet the tutorial still has to lead to its product.
    if (!_isActive || !entry || !entry->isUnlock || (entry->IsMaxCraft() && !isUnderWay)) return;

    // The gift comes before the affordability check below, which would otherwise leave the window
    // unlocked for want of those ingredients.
    if (!isUnderWay) ApplyNeedResources();
    if (!ChooseRecipeSlot()) return;
    // He may have spent what it gave him, and need another craft to get that again.
    SetEnableInteractUI(!isUnderWay && !Craft(*_recipe).IsAffordable());
    isUnderWay ? MoveHandToRecipeSlot() : MoveHandToCraftSlot();
}

void CraftTableTutorialService::ApplyNeedResources()
{
    // Clearing the flag here limits the gift to once per `SetTutorial`, however often the window
    // opens.
    if (!std::exchange(_needAddResources, false)) return;
    const InventoryCollection lacking = _recipe->GetRemainingCollection(*Craft::Bag(), 0);
    for (const auto& entry : lacking.GetSlots()) Craft::Bag()->AddAnyway(entry->element, entry->amount);
}

/// Returns false when all slots are busy with other crafts.
bool CraftTableTutorialService::ChooseRecipeSlot()
{
    // Sorting may have moved the craft to another slot. Detaching from the old one first also
    // keeps `Stop` from being registered twice when the same slot is chosen again.
    if (_recipeSlot) {
        _recipeSlot->onComplete.Remove(this, &CraftTableTutorialService::Stop);
        _recipeSlot->SetFreeSkip(false);
    }
    _recipeSlot = _uiCraftTable->GetRecipeSlot(_recipe.Get());
    if (!_recipeSlot) _recipeSlot = _uiCraftTable->GetFirstEmptyRecipeSlot();
    if (!_recipeSlot) return false;

    _recipeSlot->onComplete.Add(this, &CraftTableTutorialService::Stop);
    _recipeSlot->SetFreeSkip(_hasFreeSkip);
    return true;
}

void CraftTableTutorialService::SetEnableInteractUI(bool enable) const
{
    _uiCraftTable->SetScrollEnable(enable);
    for (const auto& slot : _uiCraftTable->RecipeSlots()) slot->SetEnable(enable || slot == _recipeSlot);
    for (const auto& entry : _uiCraftTable->Slots()) entry->uiCraftSlot->SetEnable(enable || entry->recipe == _recipe);
    for (const auto& toggle : _uiCraftTable->Toggles()) toggle->SetEnableInteract(enable);
}

// ---- The hand

void CraftTableTutorialService::MoveHandToCraftSlot()
{
    CraftTableSlot& entry = *_uiCraftTable->FindSlot(_recipe.Get());
    entry.showNewMarker = true;
    entry.uiCraftSlot->SetNewMarker(true);
    entry.uiCraftSlot->Owner().SetSiblingIndex(0);
    _uiCraftTable->SnapTo(_recipe.Get());
    _view->SetHandTarget(entry.uiCraftSlot->TargetTutorial().Get());
}

void CraftTableTutorialService::MoveHandToRecipeSlot()
{
    constexpr float pause = 0.25f;
    // `onClick` is raised for other recipes too, so the hand moves only if the tutorial's craft is
    // really in a slot.
    if (!_isActive || !_uiCraftTable->GetRecipeSlot(_recipe.Get())) return;
    ChooseRecipeSlot();
    _uiCraftTable->FindSlot(_recipe.Get())->uiCraftSlot->SetEnable(false);
    // The slot may differ from the one left usable when the window was locked.
    _recipeSlot->SetEnable(true);
    if (_typeTutorial == TypeTutorial::OnlySelectSlot) return Stop();

    _view->SetHandTarget(nullptr);
    // Only the latest delay may fire, so that quick repeated calls don't compete for the hand.
    StopRoutine(_handDelay);
    _handDelay = DelayCall(pause, [this] { _view->SetHandTarget(_recipeSlot->TargetTutorial().Get()); });
}

void CraftTableTutorialService::Stop()
{
    _isActive = false;
    // The pending call uses `_recipeSlot`, which is cleared below, so it has to be cancelled.
    StopRoutine(_handDelay);
    _view->SetHandTarget(nullptr);
    SetEnableInteractUI(true);
    _recipeSlot->onComplete.Remove(this, &CraftTableTutorialService::Stop);
    _recipeSlot = nullptr;
}
