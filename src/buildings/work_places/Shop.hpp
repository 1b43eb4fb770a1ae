#pragma once
#include "engine/object/Asset.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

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

    Ref<CommonItem> BuyItem() const { return _buyItem; }
    Ref<CommonItem> PriceItem() const { return _priceItem; }
    LevelData GetLevelData(int level) const;

private:
    Ref<CommonItem> _buyItem, _priceItem;
    std::vector<LevelData> _levelsData;
};

/// A shop to which the player brings one kind of goods. Villagers buy them and leave caps for him.
class Shop final : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(Shop);
    static constexpr int order = 1;

    Ref<ShopConfig> GetShopConfig() const { return _shopConfig; }
    bool IsCanBuy(int count) const;
    int GoodsCount() const;
    bool HasRoomForCaps() const; ///< whether the caps for one piece still fit
    /// Sells to a villager, as many as there are and as he can pay for: his caps fly from `originPosition` to the shop.
    /// Several sales may run at once.
    void Buy(Vector3 originPosition, int count, std::function<void()> onComplete);

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return _runningSales > 0; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

    PopupInfo GetPopupInfo() const override;
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override { UpLevel(false); }

protected:
    void OnWake() override { _isInitInternal = true; }
    void OnFirstFrame() override;
    void OnDisabled() override { _runningSales = 0; }

private:
    Routine Sell(Vector3 originPosition, int count, std::shared_ptr<std::function<void()>> onComplete);
    bool HandOverOne();
    int GetPrice() const; ///< caps for one piece
    void UpLevel(bool isLoad);

    // Authored
    Ref<ShopConfig> _shopConfig;
    Ref<ResourcesCargo> _capCargo, _itemCargo;
    Ref<OfflineEarningsModule> _offlineBuy;
    Ref<Building> _building;
    Ref<UpgradableItem> _upgradableItem;

    int _level = 0;
    int _runningSales = 0;
    bool _isInitInternal = false;
};
