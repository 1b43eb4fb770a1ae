#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "kernel/services/IService.hpp"

class Dorm;
class DormCollection;
class Sprite;
class VillageEnter;
class VillagerRoot;

/// The village as a whole: who has arrived, how many have a bed, and how many it can take.
class VillageManager final : public IService, public IServiceInit {
public:
    DESCRIBED(VillageManager);
    static inline Event<> OnAnyVillagerArrived; ///< not raised for who is loaded as arrived
    Event<int> OnArrivedCountChanged, OnSettledCountChanged;
    Event<> OnDornChanged, OnMaxCapacityChanged;

    void Init() override;
    Ref<Sprite> Icon() const { return _icon; }
    /// The highest level that the Tree of Life has ever had. Also works in scenes without the tree.
    static int GetTreeLevel();

    // ---- People
    void ArriveToVillage(VillagerRoot& villager, bool sendEvents);
    const std::vector<Ref<VillagerRoot>>& ArrivedVillagers() const { return _arrivedVillagers; }
    int ArrivedVillagersCount() const { return int(_arrivedVillagers.size()); }
    bool IsArrived(const VillagerRoot& villager) const;
    bool IsVillageExceedMaxAliveCount() const { return ArrivedVillagersCount() > _maxAliveVillagers; }
    /// Called by a dorm when a villager has moved in.
    void OnVillagerSettled();
    int SettledVillagersCount() const;
    bool IsVillagerSettled(const VillagerRoot& villager) const;
    bool HasEverybodyAHome() const; ///< of those who have arrived
    /// For developers: logs the villagers who should live in a dorm but have none.
    void TestFindNotSettledVillagers() const;

    // ---- Room. `Capacity` also counts additional places, such as tents, but only dorms have residents.
    int Capacity() const;
    void AddAdditionalPlace(int places);
    bool HasAnyFreeSlot() const { return GetFirstFreeDorm() != nullptr; }
    // Of all dorms with a free slot, the one with the fewest residents; may be none. Dorms have an entrance from their
    // third level on.
    Dorm* GetFirstFreeDorm() const { return FindFreeDorm(0); }
    Dorm* GetAnyFreeDormWithEnter() const { return FindFreeDorm(levelWithEnter); }
    Dorm* GetAnyDormWithEnter() const; ///< a random one, even if it is full; may be none

    void AddVillageEnterPoint(VillageEnter& enter);
    const std::vector<Ref<VillageEnter>>& VillageEnters() const { return _villageEnters; }

private:
    static constexpr int levelWithEnter = 2;
    void OnDornChanges();
    Dorm* FindFreeDorm(int leastLevel) const;

    // Authored
    Ref<Sprite> _icon;
    int _maxAliveVillagers = 0;

    std::vector<Ref<VillagerRoot>> _arrivedVillagers;
    std::vector<Ref<VillageEnter>> _villageEnters;
    Ref<DormCollection> _dorms;
    int _additionalPlaces = 0;
};
