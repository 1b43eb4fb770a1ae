/*
 * Drives the two faces of a gold pack: the countdown while its tool lasts, and the offer with the
 * purchase button. `Setup` ties a state to a pack and has to run before the state is used. Each
 * state reports its end through `onExit`: the countdown when the reward is no longer in use, the
 * offer when a purchase succeeds.
 */
#include "shop/packs/gold/GoldPackViewStates.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(AbstractGoldPackViewState) { FIELDS(_stateRoot, _icon); }

Image& AbstractGoldPackViewState::Icon() const { return *_icon; }
float AbstractGoldPackViewState::RectHeight() const { return _stateRoot->GetSize().y; }

void AbstractGoldPackViewState::SetActive(bool value)
{
    // A state without a root is allowed here and simply shows nothing. `RectHeight` does need the
    // root.
    if (_stateRoot) _stateRoot->Owner().SetActive(value);
}

// ---- While the tool lasts

DESCRIBE(ViewStateActivated) { FIELDS(_daysText, _hoursText, _minutesText); }

void ViewStateActivated::Setup(GoldPackConfig& config, GoldPacksController&)
{
    // Only the address is kept, so `OnUpdate` reads the current time left on each call.
    _rewardData = &GoldPacksController::GetRewardData(config);
    // Lets the same state report an end again after it has been given another pack.
    _isExitCalled = false;
}

void ViewStateActivated::OnUpdate()
{
    if (_isExitCalled) return;
    if (_rewardData->IsUse())
        return ShopTexts::ShowTimeLeft(_rewardData->AbilityTime, *_daysText, *_hoursText, *_minutesText);
    Log::Info("Call exit from active state on " + TextOfKey(_rewardData->Type()));
    // Set before `onExit`, because a handler may call `Setup`, which clears the flag, and that
    // must not be undone afterwards. Without the flag, each further update would call `onExit`
    // again.
    _isExitCalled = true;
    onExit();
}

// ---- The offer

DESCRIBE(ViewStateIap::ItemViewSlot)
{
    FIELDS(_root, _icon, _useCustomLocalization, _localizationKey, _localizationString, _countText);
}
DESCRIBE(ViewStateIap)
{
    FIELDS(_purchaseSlot, _titleText, _daysCountRoot, _daysCountText, _daysLocalizationKey, _daysString, _gemsSlot,
           _coinsSlot, _itemSlots);
}

void ViewStateIap::Setup(GoldPackConfig& config, GoldPacksController& controller)
{
    // `_controller` is null only before the first `Setup`, so the handlers are added once, however
    // often the pack changes. The test must therefore stay ahead of the assignment below. The
    // handlers read `_config` when they run, and so follow the current pack.
    if (!_controller) Subscribe();
    _config = &config;
    _controller = &controller;
    _purchaseSlot->SetPurchaseType(config.GetPurchaseType());
    SetTitles(config.GetFirstToolItemData());
    FillSlots();
}

void ViewStateIap::Subscribe()
{
    _purchaseSlot->onPressed.Add(this, [this] { _controller->SavePackForPurchase(*_config); });
    _purchaseSlot->onSucceeded.Add(this, [this] {
        UISounds::Instance().PlayClaimSound();
        onExit();
    });
    _purchaseSlot->onFailed.Add(
        this, [this](PurchaseFailure) { _controller->RemovePurchasedPack(_purchaseSlot->ProductId(), *_config); });
}

// Without a tool the title is empty and the number of days is hidden.
void ViewStateIap::SetTitles(const PackConfig::ItemData* tool) const
{
    constexpr int SecondsInDay = 86400;
    const CommonItem* const item = tool ? tool->Item.Get() : nullptr;
    _titleText->SetText(item ? LocalizationConfig::GetLocalizationFromKey(item->localizationKey(), item->displayName())
                             : "");
    CountValue* seconds = nullptr;
    // Whole days only: 259200 seconds give 3, and 100000 give 1. Less than a day gives 0, which
    // hides the number.
    const int days = item && item->TryFindVariable("TimeInSec", seconds) ? seconds->Value() / SecondsInDay : 0;
    _daysCountRoot->SetActive(days > 0);
    _daysCountText->SetText(std::to_string(days) + " " +
                            LocalizationConfig::GetLocalizationFromKey(_daysLocalizationKey, _daysString));
}

void ViewStateIap::FillSlots() const
{
    const auto *const coins = _config->GetCoinsItemData(), *const tool = _config->GetFirstToolItemData();
    _gemsSlot.Show(_config->GemsCount());
    _coinsSlot.Show(coins ? coins->Count : 0);

    std::vector<PackConfig::ItemData> rest = _config->GetItems();
    // Coins and the tool have places of their own. From coins, tool, wood and rope, only wood and
    // rope remain for the general slots. Every entry with the same item goes, so a second stack of
    // coins would not appear either.
    std::erase_if(rest, [&](const auto& entry) {
        return (coins && entry.Item == coins->Item) || (tool && entry.Item == tool->Item);
    });
    // Slots left over get a count of 0, which hides them. Items beyond the last slot are not
    // displayed.
    for (std::size_t i = 0; i < _itemSlots.size(); ++i)
        i < rest.size() ? _itemSlots[i].Show(rest[i].Count, rest[i].Item->icon()) : _itemSlots[i].Show(0);
}

// Without an `icon` the slot keeps the picture it has, as the gem and coin slots do. A count of 5
// reads "+5" unless the slot has its own localization.
void ViewStateIap::ItemViewSlot::Show(int count, const Ref<Sprite>& icon) const
{
    _root->SetActive(count > 0);
    if (icon) _icon->SetSprite(icon);
    _countText->SetText(_useCustomLocalization ? ShopTexts::Gain(count, _localizationString, _localizationKey)
                                               : "+" + std::to_string(count));
}
