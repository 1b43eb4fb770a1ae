#pragma once
#include "engine/object/Asset.hpp"
#include "upgrades/LevelHolder.hpp"
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class Building;
class DormCollection;
class OfflineEarningsModule;
class ResourcesCargo;
class VillageManager;
class VillagerCollection;
class VillagerRoot;

class DormConfig final : public Asset {
public:
    DESCRIBED(DormConfig);
    struct DormLevel {
        Ref<Sprite> icon;
        int VillagersSlotsCount = 1;
        int CoinsForSettle = 18; ///< caps (the game's money) that each new resident brings
        DESCRIBED(DormLevel);
    };
    const std::vector<DormLevel>& Levels() const { return _levels; }

private:
    std::vector<DormLevel> _levels;
};

/// A house in which villagers settle. While somebody lives there, caps gather in its stockpile. Once nobody is without
/// a home, an empty dorm takes in one of three or more who share another. When the house has been built, the scene
/// switches this object on and calls `OnBuild`.
class Dorm final : public LevelHolder, public IUP_AdditionalInfo {
public:
    DESCRIBED(Dorm);
    static constexpr int order = 3;
    struct SaveData {
        int level = 0;
        std::string timestamp;
        std::vector<std::string> SettledVillagersSaveKeys;
        bool IsSound() const { return level >= 0; }
        DESCRIBED(SaveData);
    };

    /// Called when the dorm has been built, and each time that a built dorm is loaded.
    void OnBuild();
    int Level() const { return _currentLevel; } ///< counts from 0
    bool IsMaxLevel() const;
    void UpLevel(bool isLoad);

    // ---- Who lives there
    /// Does nothing if the dorm is full, or if the villager lives here already.
    void SettleVillager(VillagerRoot& villager);
    bool HasVillagerSettled(const VillagerRoot& villager) const;
    int VillagersCount() const { return int(_villagers.size()); }
    int SlotsCount() const;
    bool HasFreeSlot() const { return VillagersCount() < SlotsCount(); }
    Ref<SceneObject> EnterPoint() const { return _enterPoint; }
    std::vector<Vector3> InsidePath() const;

    // ---- Caps, as far as there is room for them
    void AddItems(int count);
    void AddItems(Vector3 origin, int count);
    /// Adds the caps that a new resident brings.
    void AddItemsFromVillager(SceneObject* villager);

    PopupInfo GetPopupInfo() const override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;
    std::vector<AdditionalInfo> InitAdditionalInfos() override;
    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    const DormConfig::DormLevel& GetLevelData(int level) const;
    void Load();
    void SettleExpected();
    void TakeIn(VillagerRoot& villager);
    void TakeInFromCrowdedDorm();
    void Produce();
    Routine GenerateMoneys();

    // Authored
    Ref<DormConfig> _dormConfig;
    Ref<Building> _building;
    Ref<SceneObject> _enterPoint;
    Ref<ResourcesCargo> _cargo;
    Ref<Sprite> _villagerSprite, _capSprite;
    Ref<OfflineEarningsModule> _offlineEarningsAddCaps; ///< says how fast caps gather, also while the game runs
    std::vector<Ref<SceneObject>> _insideEnterPoints;

    int _currentLevel = 0;
    std::vector<Ref<VillagerRoot>> _villagers;
    std::vector<std::string> _expectedKeys; ///< save keys of residents who are still to be loaded
    RoutineId _production = 0;
    Ref<DormCollection> _dormCollection;
    Ref<VillageManager> _villageManager;
    Ref<VillagerCollection> _villagerCollection;
};
