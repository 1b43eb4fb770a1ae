/*
 * Runs a button that sells something for gems. UpdateData stores the price and the placement and
 * shows whether the player can pay; Consume then charges that stored price, so UpdateData has to
 * come first. The goods themselves come from the listeners of OnConsume.
 */
#include "shop/gems/GemsButtonController.hpp"
#include "analytics/CustomEventsService.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/PerfectButtonAnimation.hpp"

DESCRIBE(GemsButtonController)
{
    FIELDS(_type, _additionalText, _localizationKey, _gemsCount, _animation, _needUpdateTrackRewardOffer, OnConsume,
           OnUpdateData);
    OPERATIONS(Consume, SetNeedTrackRewardOffer);
}

void GemsButtonController::UpdateData(int neededGems, const std::string& adPlacement)
{
    _neededGems = neededGems;
    _adPlacement = adPlacement;
    std::string price = std::to_string(neededGems);
    if (!_additionalText.empty())
        price += " " + LocalizationConfig::GetLocalizationFromKey(_localizationKey, _additionalText, this, true);
    _gemsCount->SetText(std::move(price));

    const bool canPay = Shopper::Gems() >= neededGems;
    if (_animation) canPay ? _animation->PlayAnimation() : _animation->StopAnimation();
    // The exchange clears the request even when the player can't pay, so one request leads to one
    // report at most, and only if this very update finds enough gems.
    if (std::exchange(_needUpdateTrackRewardOffer, false) && canPay) ScreenTrackRewardOffer();
    OnUpdateData(canPay);
}

void GemsButtonController::Consume()
{
    if (AdvertisingAdapter::isADPlaying()) return;
    const int price = _neededGems; // kept, since giving the goods may set the next price
    if (Shopper::Gems() < price) return UI_IAP_Shop::ShowGems("gems_button");

    TouchRouter::IgnoreSecondTap();
    // Reported before the payment, because the report includes the player's gems: with 50 gems and
    // a price of 20 it says 50, not 30.
    UseTrackRewardOffer();
    User::GetData().RemoveMoneys(price, MoneyType::HardCurrency, false, 0.0f, _adPlacement);
    OnConsume(price);
    // Saved after the listeners have run, so that this save holds both the payment and what they
    // gave for it.
    User::GetData().SaveData();
    UISounds::Instance().PlayBuySound();
}

void GemsButtonController::ScreenTrackRewardOffer()
{
    CustomEventsService::ScreenCustomTrackRewardOffer(RewardKind(), _adPlacement);
}

void GemsButtonController::UseTrackRewardOffer() const
{
    CustomEventsService::UseCustomTrackRewardOffer(RewardKind(), {_adPlacement, "hard", _neededGems, Shopper::Gems()});
}
