/*
 * Keeps the residents of one house, lets caps gather while somebody lives there, and writes its
 * level and residents to a record. Waking fetches the shared services and then loads: saved levels
 * are replayed, and residents are matched by key as the villagers appear. `OnBuild` registers the
 * dorm, shows the stockpile and starts the production routine, which keeps looping even while
 * nobody lives there. Newly settled, loaded and moved residents all pass through `TakeIn`, but
 * only a newly settled one is announced to the village manager.
 */
#include "villagers/village/Dorm.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/DormCollection.hpp"
#include "villagers/village/VillageManager.hpp"

DESCRIBE(DormConfig) { FIELDS(_levels); }
DESCRIBE(DormConfig::DormLevel) { FIELDS(icon, VillagersSlotsCount, CoinsForSettle); }
DESCRIBE(Dorm)
{
    FIELDS(_dormConfig, _building, _enterPoint, _cargo, _villagerSprite, _capSprite, _offlineEarningsAddCaps,
           _insideEnterPoints);
    OPERATIONS(OnBuild, AddItemsFromVillager);
    PROPERTIES(Level, VillagersCount, HasFreeSlot);
}
DESCRIBE(Dorm::SaveData) { FIELDS(level, timestamp, SettledVillagersSaveKeys); }

void Dorm::OnWake()
{
    _dormCollection = DiNodeExternal::Get<DormCollection>();
    _villageManager = DiNodeExternal::Get<VillageManager>();
    _villagerCollection = DiNodeExternal::Get<VillagerCollection>();
    _cargo->Owner().SetActive(false);
    _dormCollection->OnChanged();
    // Must come after the lookups: replaying levels uses `_dormCollection`, and bringing residents
    // home uses the other two services.
    Load();
}

void Dorm::OnBuild()
{
    _dormCollection->Add(*this);
    _cargo->Owner().SetActive(true);
    Produce();
}

void Dorm::OnEnabled()
{
    // The id is still 0 until `OnBuild` has called `Produce`, so a dorm that is enabled for the
    // first time does not earn before it is built.
    if (_production != 0) Produce(); // it stood before
}

void Dorm::Produce()
{
    // Stops the earlier routine first, since two loops side by side would add caps twice as fast.
    StopRoutine(_production);
    _production = StartRoutine(GenerateMoneys());
}

// ---- Levels

const DormConfig::DormLevel& Dorm::GetLevelData(int level) const { return AtLevel(_dormConfig->Levels(), level); }
bool Dorm::IsMaxLevel() const { return _currentLevel >= int(_dormConfig->Levels().size()); }

void Dorm::OnUpgrade()
{
    UpLevel(false);
    RunRecipeActions();
}

void Dorm::UpLevel(bool isLoad)
{
    _cargo->LevelUp();
    // Runs before the count goes up, hence the + 1: a step from level 0 to 1 passes 1. A replayed
    // level leaves the module alone.
    if (!isLoad) _offlineEarningsAddCaps->SetLevel(_currentLevel + 1);
    ++_currentLevel;
    if (IsMaxLevel()) return Log::Info("Максимальный уровень общежития.", this);
    _building->UpgradeItem()->UpLevel(isLoad);
    _dormCollection->OnChanged();
}

std::vector<LevelInfo> Dorm::GetLevelsInfo() const
{
    return _recipe->GetLevelsInfo("Dorm", OwnLevels::NextIcons(_dormConfig->Levels()), 1);
}

PopupInfo Dorm::GetPopupInfo() const
{
    PopupInfo info{
        OwnLevels::Translate("popup_upgrade_dorm", "upgrade dorm"), {}, GetLevelData(_currentLevel + 1).icon};
    info.AddSlot("lvl ", "popup_level", float(_upgradePanel->CurrentLevel() + 2));
    return info;
}

std::vector<IUP_AdditionalInfo::AdditionalInfo> Dorm::InitAdditionalInfos()
{
    AdditionalInfo slots;
    slots.uniqueKey = "villager";
    slots.icon = _villagerSprite;
    slots.label = "Beds";
    slots.labelLocalizationKey = "upgrade_panel_info_beds";
    // Both values are functions, so the panel reads the beds of the level that holds when it asks,
    // not of the one at set-up.
    slots.onGetCurrentValue = [self = Ref(this)] { return self->SlotsCount(); };
    slots.onGetNextValue = [self = Ref(this)] { return self->GetLevelData(self->Level() + 1).VillagersSlotsCount; };
    return {slots, OwnLevels::RoomOf(_cargo, "cap cargo", _capSprite)};
}

// ---- Who lives there

int Dorm::SlotsCount() const { return GetLevelData(_currentLevel).VillagersSlotsCount; }

bool Dorm::HasVillagerSettled(const VillagerRoot& villager) const
{
    return CollectionsExtensions::IndexOf(_villagers, &villager) >= 0;
}

void Dorm::SettleVillager(VillagerRoot& villager)
{
    if (!HasFreeSlot() || HasVillagerSettled(villager)) return;
    TakeIn(villager);
    // Only here, not in `TakeIn`, because residents who are loaded or moved from another dorm had
    // a home before.
    _villageManager->OnVillagerSettled();
}

void Dorm::TakeIn(VillagerRoot& villager)
{
    _villagers.emplace_back(&villager);
    // Also replaces the link of a villager who moves, so he belongs to the new dorm before the old
    // one lets go of him.
    villager.Require<VillagerState>().SetConnectedDorm(this);
}

/// So that each dorm earns, although the first may have room for the whole village.
void Dorm::TakeInFromCrowdedDorm()
{
    constexpr int crowd = 3;
    // While saved residents are still expected, the beds are kept for them; and nobody is moved as
    // long as any villager is without a home.
    if (!HasFreeSlot() || !_expectedKeys.empty() || !_villageManager->HasEverybodyAHome()) return;
    for (const Ref<Dorm>& dorm : _dormCollection->Collection()) {
        // The count is tested first, so `back()` is not called on an empty list. A dorm with 3
        // residents gives one away and is passed over at 2, so it does not run empty this way. A
        // dorm whose last entry is gone is skipped too.
        if (dorm->VillagersCount() < crowd || !dorm->_villagers.back()) continue;
        TakeIn(*dorm->_villagers.back());
        return dorm->_villagers.pop_back();
    }
}

std::vector<Vector3> Dorm::InsidePath() const
{
    std::vector<Vector3> path;
    for (const Ref<SceneObject>& point : _insideEnterPoints) path.push_back(point->GetPosition());
    return path;
}

// ---- Caps

Routine Dorm::GenerateMoneys()
{
    for (;;) {
        // Tried on each pass while the dorm is empty, so it fills soon after another one becomes
        // crowded.
        if (_villagers.empty()) TakeInFromCrowdedDorm();
        const float rate = _offlineEarningsAddCaps->CraftPerSecond();
        // Keeps a rate of 0 out of the division below. The wait for the next frame is needed, as
        // the loop would otherwise spin without ever giving control back.
        if (_villagers.empty() || !(rate > 0)) {
            co_await NextFrame{};
            continue;
        }
        // One cap per wait: a rate of 0.5 gives a cap every 2 seconds. The rate is read anew for
        // each cap, so an upgrade takes effect after the current wait.
        co_await Seconds{1 / rate};
        AddItems(1);
    }
}

void Dorm::AddItems(int count)
{
    for (const int portion : _cargo->GetListCountFromAmount(count))
        _cargo->AddResource(*_cargo->CargoResourceType(), portion);
}

void Dorm::AddItems(Vector3 origin, int count)
{
    constexpr float flightTime = 0.5f;
    for (const int portion : _cargo->GetListCountFromAmount(count))
        _cargo->AddResourceAndTween(*_cargo->CargoResourceType(), origin, flightTime, portion);
}

void Dorm::AddItemsFromVillager(SceneObject* villager)
{
    // The caps start one unit above the villager's position, and their number follows the dorm's
    // present level.
    AddItems(villager->GetPosition() + Vector3::up, GetLevelData(_currentLevel).CoinsForSettle);
}

// ---- The record

static std::string GetVillagerKey(const VillagerRoot& villager)
{
    return SaveableExtension::GetKey(villager.Require<VillagerState>(), "");
}

std::string Dorm::Save()
{
    // Below level 1 on the building's own panel there is nothing to keep, so the record stays
    // empty.
    if (_building->upgradePanel()->CurrentLevel() < 1) return {};
    SaveData record{_upgradePanel->LevelToSave(), Timestamps::GetTimestampString(), {}};
    auto& keys = record.SettledVillagersSaveKeys;
    for (const Ref<VillagerRoot>& villager : _villagers)
        if (villager) keys.push_back(GetVillagerKey(*villager));
    // Residents who have not appeared yet are written as well; without this, saving early would
    // lose their place in the dorm.
    keys.insert(keys.end(), _expectedKeys.begin(), _expectedKeys.end());
    return WriteRecord(record);
}

void Dorm::Load()
{
    auto saved = LoadRecord<SaveData>();
    Replay(saved.level, [this] { UpLevel(true); });
    _expectedKeys = std::move(saved.SettledVillagersSaveKeys);
    SettleExpected();
    // Added after the first attempt, so those already present are home by now and each later
    // change in the number of villagers tries the remaining keys.
    _villagerCollection->OnCountChanged.Add(this, &Dorm::SettleExpected); // quest steps bring some of them later
}

void Dorm::SettleExpected()
{
    // Empties the member before the loop, which can then put keys back without changing the list
    // it walks through. With A, B and C expected and only B present, B is taken in while A and C
    // wait. A key is dropped if its villager is already settled, or, with a warning, if no bed is
    // free.
    for (const std::string& key : std::exchange(_expectedKeys, {})) {
        const auto found = std::ranges::find_if(
            *_villagerCollection, [&](const auto& villager) { return villager && GetVillagerKey(*villager) == key; });
        if (found == _villagerCollection->end())
            _expectedKeys.push_back(key);
        else if (_villageManager->IsVillagerSettled(**found))
            continue;
        else if (HasFreeSlot())
            TakeIn(**found); // he only comes home
        else
            Log::Warning("There is no room left for " + key, this);
    }
}
