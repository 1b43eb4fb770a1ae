/*
 * Runs a kitchen that cooks only while an actor stands at the stove. `SetActive` lets the factory
 * craft and keeps the upgrade panel away from a player who cooks. Changes in the output stockpile
 * reach `UpdateSlotState`, which decides whether villagers may cook and whether the cooking place
 * is shown. Levels rise one step at a time, through the same `UpLevel` for a loaded save and a new
 * upgrade, because the stockpiles can only be raised step by step.
 */
#include "buildings/work_places/Kitchen.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "buildings/work_places/KitchenConfig.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(Kitchen)
{
    FIELDS(_config, _level, _building, _upgradableItem, _tools, _resourcesFactory, _cornFactory, _moneyCargo, _cookSlot,
           _cookSO, _capSprite, _eatSprite, _cornToSoupOffline, _soupToCoinsOffline, _itemName);
    OPERATIONS(ActivateChef);
    PROPERTIES(IsBuild, IsCanGetMeal, HasMeal, EatPrice, HasRoomForCaps, ExitItemFilled, EnterItemFilled, IsNpsOnWork);
}
DESCRIBE(Kitchen::SaveData) { FIELDS(level, HasChef); }

void Kitchen::OnWake()
{
    _tapticBehaviour.emplace(TapticType::Default, HapticType::LightImpact, true, false);
    // Brings stockpiles and offline modules up to the authored level: at level 2 this runs for 1
    // and 2. It must come before `OnFirstFrame`, which adds the saved steps on top.
    for (int level = 1; level <= _level; ++level) RaiseRoom(level);
    SetLevelSettings();
}

void Kitchen::OnEnabled()
{
    // Both directions matter: an added meal can fill the counter, and a removed one can empty it.
    _cornFactory->ResourcesCargoOutput()->onResourceAdded.Add(this, &Kitchen::UpdateSlotState);
    _cornFactory->ResourcesCargoOutput()->onResourceRemove.Add(this, &Kitchen::UpdateSlotState);
    _resourcesFactory->onResourceCrafted.Add(this, &Kitchen::OnMealCooked);
}

void Kitchen::OnDisabled()
{
    _cornFactory->ResourcesCargoOutput()->onResourceAdded.Remove(this, &Kitchen::UpdateSlotState);
    _cornFactory->ResourcesCargoOutput()->onResourceRemove.Remove(this, &Kitchen::UpdateSlotState);
    _resourcesFactory->onResourceCrafted.Remove(this, &Kitchen::OnMealCooked);
}

void Kitchen::OnFirstFrame()
{
    const auto saved = LoadRecord<SaveData>();
    Replay(saved.level, [this] { UpLevel(true); });
    // Merged, not assigned, so that a chef activated before loading is kept when the save has
    // none.
    _chefActive |= saved.HasChef;
    UpdateSlotState();
}

std::string Kitchen::Save()
{
    // Before loading is done the saved steps may not have been replayed, so no record is made of
    // that state.
    return IsLoaded() ? WriteRecord(SaveData{_upgradePanel->LevelToSave(), _chefActive}) : "";
}

// ---- Meals

ResourcesCargo& Kitchen::Meals() const { return *_resourcesFactory->ResourcesCargoOutput(); }
ResourcesCargo& Kitchen::Ingredients() const { return *_resourcesFactory->ResourcesCargoInput(); }
int Kitchen::ExitItemFilled() const { return Meals().FillSlots(); }
int Kitchen::ExitIemFree() const { return Meals().GetFreeSlotsCount(); }
int Kitchen::EnterItemFilled() const { return Ingredients().FillSlots(); }
int Kitchen::EnterIemFree() const { return Ingredients().GetFreeSlotsCount(); }

bool Kitchen::IsBuild() const { return _building->IsBuilding(); }
int Kitchen::EatPrice() const { return _moneyCargo->CapToRoom(AtLevel(_config->Rows(), _level).recipe.moneyPerCraft); }
bool Kitchen::HasRoomForCaps() const { return _moneyCargo->CanAddSlots(EatPrice()); }
void Kitchen::RemoveMeal(int count) { Meals().RemoveResource(*Meals().CargoResourceType(), true, count); }

// ---- The cook

bool Kitchen::InProgress() const
{
    // Needs room for a whole batch and ingredients for a whole batch. With a batch of 2 meals, one
    // free slot is not enough.
    return ExitIemFree() >= _resourcesFactory->OutputSettings().count &&
           EnterItemFilled() >= _resourcesFactory->InputSettings().count;
}

void Kitchen::SetActive(SceneObject* actor)
{
    const auto* const actions = actor ? actor->GetComponent<CharacterSmartActionSystem>() : nullptr;
    // Only a villager makes the chef active, and nothing here takes that back when he leaves.
    if (actions && actions->ActorTag() == SmartActionActorTag::Villager_Boy) ActivateChef();
    _seller = actor;
    // Whoever has no `PlayerRoot` on himself or a parent counts as a villager. Without an actor
    // this is false, so `_seller` must be tested as well.
    _sellerIsNpc = actor && !actor->GetComponentInParent<PlayerRoot>();

    // The panel would cover the player while he cooks.
    const bool isPlayer = actor && !_sellerIsNpc;
    // Runs on every change of actor, so the panel is released again when the player leaves or a
    // villager takes over.
    _upgradePanel->IsDisable = isPlayer;
    _upgradePanel->SetLockActivate(isPlayer);
    if (isPlayer) _upgradePanel->Hide();
    _resourcesFactory->SetCanCraft(actor != nullptr);
}

void Kitchen::OnMealCooked()
{
    if (_seller && !_sellerIsNpc) _tapticBehaviour->RunTaptic();
}

/// Villagers stop cooking when the counter is full, and come back when the last meal is eaten.
void Kitchen::UpdateSlotState()
{
    if (!IsBuild()) return;
    // `std::exchange` stands last, so the flag changes only when the counter is full, and the
    // actor is removed only once. With room for 5 meals, villagers are sent off at 5, nothing
    // changes from 4 down to 1, and they are let in again at 0.
    if (HasMeal() && IsComplete() && std::exchange(_npcWork, false))
        _cookSO->RemoveAvailableActor(SmartActionActorTag::Villager_Boy);
    if (!HasMeal() && !std::exchange(_npcWork, true)) _cookSO->AddAvailableActor(SmartActionActorTag::Villager_Boy);
    // This has no such delay: the place is shown again as soon as one slot is free.
    _cookSlot->SetActive(!IsComplete());
}

// ---- Levels

void Kitchen::OnUpgrade()
{
    UpLevel(false);
    // Called only here, so replaying a save through `UpLevel` does not repeat the recipe's
    // actions.
    RunRecipeActions();
}

void Kitchen::UpLevel(bool isLoad)
{
    if (!isLoad) OwnLevels::Pulse(*_tools);
    // Levels count from 0. With three rows, the step from 2 to 3 ends here, before room, recipe or
    // look change.
    if (++_level >= int(_config->Rows().size())) return Log::Info("Максимальный уровень кухни.", this);
    RaiseRoom(_level);
    SetLevelSettings();
    _upgradableItem->UpLevel(isLoad);
    UpdateSlotState();
}

/// To this level from the one before.
void Kitchen::RaiseRoom(int level)
{
    // The modules take the level itself, but the stockpiles just go up by one. So this must run
    // exactly once for each level, in order; a skipped or repeated call would leave the two out of
    // step.
    _cornToSoupOffline->SetLevel(level);
    _soupToCoinsOffline->SetLevel(level);
    for (ResourcesCargo* pile : {&Meals(), &Ingredients(), _moneyCargo.Get()}) pile->LevelUp();
}

void Kitchen::SetLevelSettings()
{
    const auto& meal = AtLevel(_config->Rows(), _level).recipe;
    // Turns seconds for a meal into meals per second: 4 seconds give 0.25. The time must therefore
    // be above zero.
    _resourcesFactory->SetCraftPerSecond(1 / meal.timeCraft);
    _resourcesFactory->SetInputCount(meal.itemCount);
}

std::vector<LevelInfo> Kitchen::GetLevelsInfo() const
{
    return _recipe->GetLevelsInfo(_itemName, OwnLevels::NextIcons(_config->Rows()), 1);
}

PopupInfo Kitchen::GetPopupInfo() const
{
    // The next level, counted from 1 for the reader: at `_level` 0 the text says 2. The capacity
    // below belongs to the same level, but its list counts from 0, hence `_level + 1`.
    const int reached = _level + 2;
    PopupInfo info{
        OwnLevels::Translate("popup_kitchen", "Kitchen <color=green>lvl {0}</color>", reached), {}, _building->Icon()};
    info.AddSlot("Capacity", "upgrade_panel_slot_capacity", float(AtLevel(Meals().Config()->LevelsList(), _level + 1)));
    return info;
}

std::vector<IUP_AdditionalInfo::AdditionalInfo> Kitchen::InitAdditionalInfos()
{
    return {OwnLevels::RoomOf(&Meals(), "eat count", _eatSprite),
            OwnLevels::RoomOf(_moneyCargo, "cap cargo", _capSprite)};
}
