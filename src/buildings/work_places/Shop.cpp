/*
 * Sells goods for caps in routines that may overlap. A sale first hands over the goods one by one,
 * then sends the caps for them in portions, and at last calls back. Price, stockpiles, look and
 * offline purchases follow the level, which a loaded save and a new upgrade both raise through
 * `UpLevel`.
 */
#include "buildings/work_places/Shop.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(ShopConfig) { FIELDS(_buyItem, _priceItem, _levelsData); }
DESCRIBE(ShopConfig::LevelData) { FIELDS(pricePerItem); }
DESCRIBE(Shop)
{
    FIELDS(_shopConfig, _capCargo, _itemCargo, _offlineBuy, _building, _upgradableItem);
    PROPERTIES(GoodsCount, HasRoomForCaps);
}

ShopConfig::LevelData ShopConfig::GetLevelData(int level) const
{
    // Without any data the price falls back to the default of 1 cap.
    if (_levelsData.empty()) {
        Log::Error("LevelsData пустая", this);
        return {};
    }
    if (level >= int(_levelsData.size())) Log::Error("Не найден " + std::to_string(level) + " уровень магазина", this);
    return AtLevel(_levelsData, level);
}

void Shop::OnFirstFrame()
{
    Replay(LoadRecord().level, [this] { UpLevel(true); });
}

// ---- A sale

int Shop::GoodsCount() const { return _itemCargo->FillSlots(); }
int Shop::GetPrice() const { return _capCargo->CapToRoom(_shopConfig->GetLevelData(_level).pricePerItem); }
bool Shop::HasRoomForCaps() const { return _capCargo->CanAddSlots(GetPrice()); }
// Asks for all the goods, but for the caps of one piece only; `Sell` tests the room again before
// each piece.
bool Shop::IsCanBuy(int count) const { return _isInitInternal && GoodsCount() >= count && HasRoomForCaps(); }

void Shop::Buy(Vector3 originPosition, int count, std::function<void()> onComplete)
{
    StartRoutine(Sell(originPosition, count, std::make_shared<std::function<void()>>(std::move(onComplete))));
}

Routine Shop::Sell(Vector3 originPosition, int count, std::shared_ptr<std::function<void()>> onComplete)
{
    constexpr float betweenGoods = 0.05f, betweenCaps = 0.1f, flightTime = 0.5f;
    // A count and not a flag, so that the first of several sales to end does not clear
    // `InProgress` for the rest.
    ++_runningSales;
    // Read once, so an upgrade during the waits does not change the price of a running sale.
    const int price = GetPrice();
    int sold = 0;
    // This sale adds no caps until the loop is over, so the test covers all its pieces so far: at
    // price 3, the third needs room for 9. `HandOverOne` stands last because it takes goods away,
    // which must not happen without room.
    for (; sold < count && _capCargo->CanAddSlots((sold + 1) * price) && HandOverOne(); ++sold)
        co_await Seconds{betweenGoods};

    // Only what was handed over is paid. If 5 were wanted and the goods ran out after 2, a price
    // of 3 makes 6 caps.
    const std::vector<int> portions = _capCargo->GetListCountFromAmount(sold * price);
    for (const int portion : portions) {
        _capCargo->AddResourceAndTween(*_shopConfig->PriceItem(), originPosition, flightTime, portion);
        co_await Seconds{betweenCaps};
    }
    --_runningSales;
    // Called even if nothing was sold, and after the count went down, so the callback no longer
    // finds this sale in `InProgress`.
    if (*onComplete) (*onComplete)();
}

bool Shop::HandOverOne()
{
    std::vector<Ref<ResourceCargoObject>> taken;
    if (!_itemCargo->TakeResource(*_shopConfig->BuyItem(), taken)) return false;
    for (const Ref<ResourceCargoObject>& goods : taken) {
        // Ends movements that still run on the goods, so that they do not interfere with the
        // hiding. The object is destroyed only when that is done.
        goods->KillAllTweens();
        goods->HideScale(0, [goods] { goods->Destroy(); });
    }
    return true;
}

// ---- Levels

void Shop::UpLevel(bool isLoad)
{
    // Raised first, so the module gets the new level. The stockpiles go up by one per call, so no
    // level may be skipped.
    _offlineBuy->SetLevel(++_level);
    _capCargo->LevelUp();
    _itemCargo->LevelUp();
    _upgradableItem->UpLevel(isLoad);
}

std::vector<LevelInfo> Shop::GetLevelsInfo() const { return _recipe->GetLevelsInfo("Shop", _building->Icon(), 1); }

PopupInfo Shop::GetPopupInfo() const
{
    // Names the next level, counted from 1: a panel at level 0 gives 2.
    const int reached = _upgradePanel->CurrentLevel() + 2;
    PopupInfo info{
        OwnLevels::Translate("popup_shop", "Shop <color=green>lvl {0}</color>", reached), {}, _building->Icon()};
    info.AddSlot("Capacity", "upgrade_panel_slot_capacity",
                 float(AtLevel(_capCargo->Config()->LevelsList(), _level + 1)));
    return info;
}
