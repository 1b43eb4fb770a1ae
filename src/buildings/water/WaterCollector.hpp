#pragma once
#include "engine/time/Tween.hpp"
#include "upgrades/LevelHolder.hpp"
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class Building;
class ModelRenderer;
class OfflineEarningsModule;
class ResourcesCargo;
class UpgradableItem;
class WaterCollectorConfig;
class WaterData;
class WaterFallFx;
class WaterPump;

/// The valley's tank. Pumps fill its stockpile of water. Villagers drink that water and put caps on a second stockpile.
class WaterCollector final : public LevelHolder, public IUP_AdditionalInfo {
public:
    DESCRIBED(WaterCollector);
    struct SaveData {
        int level = 0;
        int waterCount = 0; ///< the water in the player's bag, not in the tank
        bool HasPlumber = false;
        bool IsSound() const { return level >= 0 && waterCount >= 0; }
        DESCRIBED(SaveData);
    };

    Event<int> OnAddWater; ///< passes the units added, including those for which there was no room; below 0 for a drink
    Event<> OnLevelUp;     ///< also raised when the collector wakes

    // ---- Water
    /// Adds so many units; a negative number takes them out.
    void AddWaterCount(int waterCount);
    int WaterCargoCount() const;
    int WaterDataWaterCount() const;
    bool IsFull() const;
    bool IsEmpty() const { return WaterCargoCount() == 0; }
    bool IsHasWater() const { return !IsEmpty(); }
    int PriceWater() const;      ///< caps for one drink
    bool HasRoomForCaps() const; ///< whether the caps for one drink still fit
    Ref<ResourcesCargo> WaterCargo() const { return _waterCargo; }
    Ref<ResourcesCargo> CapCargo() const { return _capCargo; }

    // ---- Pumping
    /// Whether the collector and the filter are built.
    bool IsWork() const;
    /// Whether the collector is built and at least one pump has all its pipes. Where no pumps belong to the collector,
    /// it only has to be built.
    bool IsCanGetWater() const;
    WaterPump* GetActivePump() const;
    bool HasPlumber() const;
    void SetDisable(bool isDisabled) { _isDisable = isDisabled; }
    void SetWaterFx(bool isFalling);

    // ---- Levels
    int GetCurrentLevelLimit() const;
    int GetNextLevelLimit() const;
    PopupInfo GetPopupInfo() const override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;
    std::vector<AdditionalInfo> InitAdditionalInfos() override;

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override { Load(); }

private:
    void Load();
    void UpLevel(bool isLoad);
    void RaiseRoom(int level);
    void SetLevelParameters();
    void ShowFill(bool isInstant);

    // Authored
    Ref<WaterCollectorConfig> _config;
    Ref<Building> _waterFilter, _building;
    Ref<UpgradableItem> _upgradeItem;
    Ref<ModelRenderer> _waterShapeMesh; ///< its first blend shape is the full tank
    Ref<SceneObject> _waterParent;
    Ref<SceneObject> _pumpsParent; ///< its children carry the pumps
    Ref<WaterFallFx> _waterFallFX;
    Ref<ResourcesCargo> _waterCargo, _capCargo;
    Ref<Sprite> _bottleSprite, _capSprite;
    Ref<OfflineEarningsModule> _pumpWaterOffline, _drinkWaterOffline;
    int _currentLevel = 1; ///< authored: the level at which it is placed
    std::string _itemName = "Water Collector";

    bool _isDisable = false;
    Ref<WaterData> _waterData;
    std::vector<Ref<WaterPump>> _waterPumps;
    Tween _waterTween;
};
