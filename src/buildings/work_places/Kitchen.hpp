#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include "upgrades/LevelHolder.hpp"
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class Building;
class KitchenConfig;
class OfflineEarningsModule;
class ResourcesCargo;
class ResourcesFactory;
class SmartActionObject;
class UpgradableItem;

/// Makes meals of corn while somebody stands at its stove. Villagers eat them and leave caps in `MoneyCargo`.
class Kitchen final : public LevelHolder, public IActorWorkPlace, public IUP_AdditionalInfo {
public:
    DESCRIBED(Kitchen);
    static constexpr int order = 1;
    struct SaveData {
        int level = 0;
        bool HasChef = false;
        bool IsSound() const { return level >= 0; }
        DESCRIBED(SaveData);
    };

    // ---- For those who eat
    bool IsBuild() const;
    bool IsCanGetMeal() const { return IsBuild(); }
    bool HasMeal() const { return ExitItemFilled() > 0; }
    int EatPrice() const;
    bool HasRoomForCaps() const; ///< whether the caps for one meal still fit
    void RemoveMeal(int count);
    Ref<ResourcesCargo> MoneyCargo() const { return _moneyCargo; }
    // Units in the stockpiles of meals (`Exit`) and of ingredients (`Enter`)
    int ExitItemFilled() const;
    int ExitIemFree() const;
    int EnterItemFilled() const;
    int EnterIemFree() const;

    // ---- The cook
    Ref<SceneObject> CookSlot() const { return _cookSlot; }
    Ref<ResourcesFactory> CornFactory() const { return _cornFactory; }
    bool IsNpsOnWork() const { return _seller && _sellerIsNpc; }
    /// True: a villager has cooked here, so the kitchen also works while the game is closed.
    bool ChefActive() const { return _chefActive; }
    void ActivateChef() { _chefActive = true; }
    void SetActive(SceneObject* actor) override;
    bool InProgress() const override;
    bool IsComplete() const override { return ExitIemFree() == 0; }
    bool IsBuilded() const override { return false; }

    // ---- Levels
    PopupInfo GetPopupInfo() const override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;
    std::vector<AdditionalInfo> InitAdditionalInfos() override;

    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    ResourcesCargo& Meals() const;
    ResourcesCargo& Ingredients() const;
    void UpLevel(bool isLoad);
    void RaiseRoom(int level);
    void SetLevelSettings();
    void UpdateSlotState();
    void OnMealCooked();

    // Authored
    Ref<KitchenConfig> _config;
    int _level = 0; ///< authored: the level at which it is placed, 0 = the first
    Ref<Building> _building;
    Ref<UpgradableItem> _upgradableItem;
    Ref<SceneObject> _tools;
    Ref<ResourcesFactory> _resourcesFactory; ///< makes the meals
    Ref<ResourcesFactory> _cornFactory;      ///< takes the corn; may be the same factory as `_resourcesFactory`
    Ref<ResourcesCargo> _moneyCargo;
    Ref<SceneObject> _cookSlot; ///< marks the place to cook; hidden while there is no room for more meals
    Ref<SmartActionObject> _cookSO;
    Ref<Sprite> _capSprite, _eatSprite;
    Ref<OfflineEarningsModule> _cornToSoupOffline, _soupToCoinsOffline;
    std::string _itemName = "Kitchen";

    Ref<SceneObject> _seller; ///< who stands at the stove
    bool _sellerIsNpc = false;
    bool _npcWork = false; ///< whether villagers may cook now
    bool _chefActive = false;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
