/*
 * Shows one record of the workshop as a row and passes taps on. `Init` ties the row to its record
 * and to the bag, whose changes lead to `Refresh`; that method draws lock, product, ingredients
 * and button anew from the record. A tap goes to the workshop's `OnCraftSlot`, which checks for
 * itself whether the craft may start.
 */
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/UIButtonEnableSwitch.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(UICraftTableSlot)
{
    FIELDS(_newMarker, _openState, _lockState, _button, _target, _craftSlot, _conditionText, _conditionIcon,
           _canvasGroup, _recipeSlots, _hasColorSlot, _notHasColorSlot);
    OPERATIONS(OnCraftClick, OnIngredientShown);
}

void UICraftTableSlot::Init(UICraftTable& table, CraftTableSlot& record)
{
    _uiCraftTable = &table;
    _craftTableSlot = &record;
    if (const Ref bag = Craft::Bag()) bag->OnChanged.Add(this, &UICraftTableSlot::Refresh);
    onSMH.Add(this, &UICraftTableSlot::OnIngredientShown);
}

void UICraftTableSlot::OnEnabled()
{
    // A copy made by `InitList` can be enabled before `Init` has given it a record.
    if (!_craftTableSlot) return;
    OnEnableEvent(*_craftTableSlot);
    onUpdate();
}

// ---- Showing the record

void UICraftTableSlot::Refresh()
{
    using Look = UIButtonEnableSwitch::State;
    // What changes while the window is closed is not drawn, so the rows need a `Refresh` once it
    // is open.
    if (!_uiCraftTable->IsShow()) return;
    const UpgradeRecipe& recipe = *_craftTableSlot->recipe;
    UpdateLock();
    CraftViews::ShowProduct(*_craftSlot, Craft(recipe));
    CraftViews::ShowIngredients(_recipeSlots, Craft(recipe), _hasColorSlot, _notHasColorSlot);
    // Asks for an empty place and enough ingredients; the lock and the maximum are checked in
    // `OnCraftSlot`.
    const bool canCraft = _canvasGroup->IsInteractive() && _uiCraftTable->IsCanAddCraft(recipe);
    _button->SetState(canCraft ? Look::Enable : Look::Disable);
    OnUpdateRecipeSlots(*_craftTableSlot);
    onUpdate();
}

void UICraftTableSlot::UpdateLock() const
{
    _openState->SetActive(_craftTableSlot->isUnlock);
    _lockState->SetActive(!_craftTableSlot->isUnlock);
    if (_craftTableSlot->isUnlock) return;

    // Only the first condition is shown as the reason; if there is none, the text asks for a
    // blueprint.
    if (IUP_Condition* const condition = Craft(*_craftTableSlot->recipe).FirstCondition())
        return CraftViews::ShowLock(*condition, *_conditionText, *_conditionIcon);
    _conditionText->SetText(
        LocalizationConfig::GetLocalizationFromKey("craft_table_slot_find_blueprint", "FIND BLUEPRINT"));
}

void UICraftTableSlot::SetNewMarker(bool enable)
{
    constexpr float pulsePeriod = 3.8f;
    // `UpdateSlots` calls this for each row, and without the test the pulse would start over each
    // time.
    if (_newMarker->IsActive() == enable) return;
    _newMarker->SetActive(enable);
    _sequenceNewMarker.Kill();
    if (enable) _sequenceNewMarker = CraftViews::Pulse(*_newMarker, pulsePeriod).Repeat();
}

void UICraftTableSlot::SetEnable(bool enable)
{
    _canvasGroup->SetInteractive(enable);
    // The look of the button depends on whether the group is interactive.
    Refresh();
}

// ---- What the player does

void UICraftTableSlot::OnCraftClick()
{
    UISounds::Instance().PlayClickSound1();
    _uiCraftTable->OnCraftSlot(*_craftTableSlot);
    // After `OnCraftSlot`, since a started craft leads to `UpdateSlots`, which sets the marker
    // from the record and could show it again.
    SetNewMarker(false);
}

void UICraftTableSlot::OnIngredientShown()
{
    if (_uiCraftTable->IsShow()) _uiCraftTable->HideAndShowWitchDelay(CraftViews::hintTime);
}

// ---- For the offer of what he lacks

bool UICraftTableSlot::IsEnableGetResource() const
{
    return _craftTableSlot && Craft(*_craftTableSlot->recipe).OffersResources();
}

InventoryCollection UICraftTableSlot::Collection() const
{
    return _craftTableSlot ? Craft(*_craftTableSlot->recipe).Cost() : InventoryCollection();
}
