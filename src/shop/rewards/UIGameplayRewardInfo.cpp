#include "shop/rewards/UIGameplayRewardInfo.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "ui/UIElement.hpp"
#include "ui/motion/UITwoPointsState.hpp"

DESCRIBE(UIGameplayRewardInfo) { FIELDS(_uiElement, _getButton, _uiTwoPointsState); }

void UIGameplayRewardInfo::Show(std::function<void()> onGet)
{
    _getButton->OnGet.Add(this, std::move(onGet));
    _uiElement->Show();
    _uiTwoPointsState->ToPointA();
    _uiElement->onScreenClose.Add(this, &UIGameplayRewardInfo::EndWhenIdle);
}

void UIGameplayRewardInfo::Hide()
{
    _uiElement->Hide();
    _uiTwoPointsState->ToPointB();
}

void UIGameplayRewardInfo::InstantHide() { _uiElement->InstantHide(); }

/// Ends this button, but not while a video runs: that may be its own, and must find it afterwards.
void UIGameplayRewardInfo::EndWhenIdle()
{
    if (!AdvertisingAdapter::isADPlaying()) return Owner().Destroy();
    Tween::Call(*this, 1, [this] { EndWhenIdle(); }).Unscaled();
}
