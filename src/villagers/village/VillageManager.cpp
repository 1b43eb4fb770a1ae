/*
 * Keeps the list of arrived villagers and answers questions about homes and room by asking the
 * dorms. Numbers of residents and slots are not stored here: they are added up from the dorm
 * collection at each call, so they cannot go stale. Init must run before any of these questions,
 * since it fetches that collection. Changes of the dorms are passed on as this class's own events.
 */
#include "villagers/village/VillageManager.hpp"
#include "analytics/CustomEventsService.hpp"
#include "buildings/tree/TreeOfLife.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/DormCollection.hpp"
#include "villagers/village/VillageEnter.hpp"

DESCRIBE(VillageManager) { FIELDS(_icon, _maxAliveVillagers); }

void VillageManager::Init()
{
    _dorms = DiNodeExternal::Get<DormCollection>();
    _dorms->OnCountChanged.Add(this, &VillageManager::OnDornChanges);
    _dorms->OnAnyDormChanged.Add(this, &VillageManager::OnDornChanges);
}

int VillageManager::GetTreeLevel() { return TreeOfLife::HighestLevel(); }

void VillageManager::AddVillageEnterPoint(VillageEnter& enter) { _villageEnters.emplace_back(&enter); }

// ---- People

void VillageManager::ArriveToVillage(VillagerRoot& villager, bool sendEvents)
{
    // A villager who is already listed raises no events, so repeated arrivals do no harm.
    if (IsArrived(villager)) return;
    _arrivedVillagers.emplace_back(&villager);
    // The list grows before the event, so a listener who asks back already finds the new villager.
    OnArrivedCountChanged(ArrivedVillagersCount());
    if (sendEvents) OnAnyVillagerArrived();
}

bool VillageManager::IsArrived(const VillagerRoot& villager) const
{
    return CollectionsExtensions::IndexOf(_arrivedVillagers, &villager) >= 0;
}

void VillageManager::OnVillagerSettled()
{
    OnSettledCountChanged(SettledVillagersCount());
    CustomEventsService::Track_Current_Npc_Count(SettledVillagersCount());
}

int VillageManager::SettledVillagersCount() const
{
    int count = 0;
    for (const Ref<Dorm>& dorm : _dorms->Collection()) count += dorm->VillagersCount();
    return count;
}

bool VillageManager::IsVillagerSettled(const VillagerRoot& villager) const
{
    return std::ranges::any_of(_dorms->Collection(), [&](auto& dorm) { return dorm->HasVillagerSettled(villager); });
}

bool VillageManager::HasEverybodyAHome() const
{
    // True for an empty village. A villager who is gone needs no home, so he does not spoil the
    // result.
    return std::ranges::all_of(_arrivedVillagers,
                               [&](const auto& villager) { return !villager || IsVillagerSettled(*villager); });
}

void VillageManager::TestFindNotSettledVillagers() const
{
    for (const Ref<VillagerRoot>& villager : _arrivedVillagers)
        if (villager && !IsVillagerSettled(*villager) && villager->Require<VillagerState>().IsNeedToGoInsideDorm())
            Log::Info("Yes", villager.Get());
}

// ---- Room

void VillageManager::OnDornChanges()
{
    // Any change of a dorm may alter its slots, so listeners for the capacity are told each time,
    // even when the total stays the same.
    OnDornChanged();
    OnMaxCapacityChanged();
}

int VillageManager::Capacity() const
{
    // With 4 additional places and dorms of 2 and 3 slots the result is 9, although only 5 of
    // these can be lived in.
    int places = _additionalPlaces;
    for (const Ref<Dorm>& dorm : _dorms->Collection()) places += dorm->SlotsCount();
    return places;
}

void VillageManager::AddAdditionalPlace(int places)
{
    // A negative number takes places away, which is how a disabled VillagePlace withdraws its
    // share.
    _additionalPlaces += places;
    OnMaxCapacityChanged();
}

Dorm* VillageManager::FindFreeDorm(int leastLevel) const
{
    Dorm* emptiest = nullptr;
    for (const Ref<Dorm>& dorm : _dorms->Collection()) {
        if (!dorm->HasFreeSlot() || dorm->Level() < leastLevel) continue;
        // Strictly fewer, so the earlier dorm wins a tie: of dorms with 2, 1 and 1 residents, all
        // with a free slot, the second is chosen.
        if (!emptiest || dorm->VillagersCount() < emptiest->VillagersCount()) emptiest = dorm.Get();
    }
    return emptiest;
}

Dorm* VillageManager::GetAnyDormWithEnter() const
{
    // A copy, because the filter below would otherwise delete dorms from the shared collection.
    // The returned pointer leads to the dorm itself and not into this copy.
    std::vector<Ref<Dorm>> dorms = _dorms->Collection();
    std::erase_if(dorms, [](const Ref<Dorm>& dorm) { return dorm->Level() < levelWithEnter; });
    return dorms.empty() ? nullptr : CollectionsExtensions::PickRandom(dorms)->Get();
}
