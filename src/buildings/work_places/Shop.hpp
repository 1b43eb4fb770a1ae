#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "villagers/spots/IActorWorkPlace.hpp"

class Building;
class CommonItem;
class OfflineEarningsModule;
class ResourcesCargo;
class UpgradableItem;

class ShopConfig final : public Asset {
public:
    DESCRIBED(ShopConfig);
    struct LevelData {
        int pricePerItem = 1;
        DESCRIBED(LevelData);
    };

    CommonItem* BuyItem() const { return _buyItem.Get(); }
    CommonItem* PriceItem() const { return _priceItem.Get(); }
    LevelData GetLevelData(int level) const;

private:
    Ref<CommonItem> _buyItem, _priceItem;
    std::vector<LevelData> _levelsData;
};

/// Where villagers buy one kind of goods, which the player brings, and leave caps for him.
class Shop final : public Component, public IActorWorkPlace, public ISaveable, public IUpgradePanelHolder {
public:
    DESCRIBED(Shop);
    static constexpr int order = 1;
    struct SaveData {
        int level = 0;
        bool IsSound() const { return level >= 0; }
        DESCRIBED(SaveData);
    };

    ShopConfig* GetShopConfig() const { return _shopConfig.Get(); }
    bool IsCanBuy(int count) const;
    int GoodsCount() const;
    bool HasRoomForCaps() const;
    /// The caps fly from the point. Several sales may run at once.
    void Buy(Vector3 originPosition, int count, std::function<void()> onComplete);

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return _runningSales > 0; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override;
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override { UpLevel(false); }

    std::string Save() override;

protected:
    void OnWake() override { _isInitInternal = true; }
    void OnFirstFrame() override;
    void OnDisabled() override { _runningSales = 0; }

private:
    Routine Sell(Vector3 originPosition, int count, std::shared_ptr<std::function<void()>> onComplete);
    bool HandOverOne();
    void UpLevel(bool isLoad);

    // Authored
    Ref<ShopConfig> _shopConfig;
    Ref<UpgradeRecipe> _recipe;
    Ref<ResourcesCargo> _capCargo, _itemCargo;
    Ref<OfflineEarningsModule> _offlineBuy;
    Ref<Building> _building;
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradableItem> _upgradableItem;

    int _level = 0;
    int _runningSales = 0;
    bool _isInitInternal = false, _isLoaded = false;
};
