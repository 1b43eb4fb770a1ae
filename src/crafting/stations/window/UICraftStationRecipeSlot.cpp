/*
 * Binds one recipe record of a station to the widgets of a slot and redraws them when the crafts
 * or the player's bag change. SetData supplies the station and the shared record and subscribes to
 * the crafts; OnEnabled and OnDisabled handle the bag. These events lead to UpdateData, which
 * passes the change on through onUpdate and onUpdateDefault. A click only asks the station to
 * start the craft.
 */
#include "crafting/stations/window/UICraftStationRecipeSlot.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/signs/PointAnimation.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/UIButtonEnableSwitch.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

DESCRIBE(UICraftStationRecipeSlot)
{
    FIELDS(_uiButtonEnableSwitch, _openState, _lockState, _lockStateLocalization, _lockStateText, _lockStateIcon,
           _craftSlot, _pointAnimation, _recipeSlots);
    OPERATIONS(OnCraft, OnSmh);
}

// ---- Life

void UICraftStationRecipeSlot::SetData(CraftStationInstanceData& data,
                                       std::shared_ptr<CraftStationBehaviourData::RecipeSlotData> record)
{
    _data = &data;
    _slotData = std::move(record);
    CraftStationBehaviourProcess& crafts = data.Process();
    for (Event<>* change :
         {&crafts.onGet, &crafts.onAdd, &crafts.onCraft, &crafts.onRemove, &crafts.onUnlockWithoutRecipe})
        change->Add(this, &UICraftStationRecipeSlot::UpdateData);
    UpdateData();
}

void UICraftStationRecipeSlot::OnEnabled()
{
    if (const Ref bag = Craft::Bag()) bag->OnChanged.Add(this, &UICraftStationRecipeSlot::UpdateData);
}

void UICraftStationRecipeSlot::OnDisabled()
{
    if (const Ref bag = Craft::Bag()) bag->OnChanged.Remove(this, &UICraftStationRecipeSlot::UpdateData);
    // The marker goes only after the recipe has been crafted at least once: with countCraft 0 it
    // stays for the next visit. The record is shared, so its other holders see the change too.
    if (_slotData && _slotData->countCraft > 0) _slotData->showNewMarker = false;
}

// ---- Showing the record

void UICraftStationRecipeSlot::UpdateData()
{
    using Look = UIButtonEnableSwitch::State;
    // The bag can change before SetData has run. SetData sets _data and _slotData together, so
    // this one check covers both.
    if (!_data) return;
    const Craft craft(*_slotData->recipe);
    _openState->SetActive(_slotData->isUnlock);
    _lockState->SetActive(!_slotData->isUnlock);
    CraftViews::ShowProduct(*_craftSlot, craft);
    CraftViews::ShowIngredients(_recipeSlots, craft);
    _uiButtonEnableSwitch->SetState(_data->Process().CanCraft(*_slotData) ? Look::Enable : Look::Disable);
    // A recipe at its limit is only switched off here; switching slots on is left to the tabs.
    if (IsDisable()) Owner().SetActive(false);
    if (!_slotData->isUnlock) UpdateLockText();
    _pointAnimation->Owner().SetActive(_slotData->showNewMarker);

    onUpdate(_slotData->recipe.Get());
    onUpdateDefault();
}

void UICraftStationRecipeSlot::UpdateLockText() const
{
    // A condition of the recipe takes precedence; the blueprint is shown only when FirstCondition
    // gives none.
    if (IUP_Condition* const condition = Craft(*_slotData->recipe).FirstCondition())
        return CraftViews::ShowLock(*condition, *_lockStateText, *_lockStateIcon);
    const CommonItem& blueprint = *_data->Config().GetVisualConfig().blueprintItem;
    Sprite* picture = nullptr;
    // The item's own "UI" picture wins; without one its usual icon is used.
    _lockStateIcon->SetSprite(blueprint.TryFindVariable("UI", picture) ? picture : blueprint.icon());
    _lockStateText->SetText(_lockStateLocalization.GetText());
}

// ---- What the player does

void UICraftStationRecipeSlot::OnCraft()
{
    UISounds::Instance().PlayClickSound1();
    // No redraw here: that is left to the events subscribed to in SetData.
    _data->Process().StartCraft(*_slotData);
}

void UICraftStationRecipeSlot::OnSmh()
{
    Owner().RequireInParent<UICraftStationPopup>().HideAndShowWitchDelay(CraftViews::hintTime);
}

// ---- Questions

CraftStationConfig::ToggleType UICraftStationRecipeSlot::Type() const
{
    // Before SetData the type is the one with value 0.
    return CraftStationConfig::ToggleType(_slotData ? _slotData->toggleType : 0);
}

bool UICraftStationRecipeSlot::IsEnableGetResource() const
{
    return _slotData && Craft(*_slotData->recipe).OffersResources();
}

InventoryCollection UICraftStationRecipeSlot::Collection() const
{
    return _slotData ? Craft(*_slotData->recipe).Cost() : InventoryCollection();
}
