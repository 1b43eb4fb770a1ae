/*
 * Counts down the rest of VIP on a card in the shop. The card is idle until the timer service
 * passes itself to Init; from then on the events of IAPHandler show and hide it, and OnFrame asks
 * the service for the seconds left.
 */
#include "shop/vip/UIVipStatus.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "shop/window/UiActiveIapsPanel.hpp"

DESCRIBE(UIVipStatus) { FIELDS(_icon, _daysText, _hoursText, _minutesText, _activeIapsPanel); }

void UIVipStatus::Init(VipCustomTimerService& timerService)
{
    _timerService = &timerService;
    IAPHandler::onVipEnabled.Add(this, &UIVipStatus::Show);
    IAPHandler::onVipDisabled.Add(this, &UIElement::Hide);
    UpdateState(false);
}

void UIVipStatus::UpdateState(bool updateIapspanel)
{
    if (!IAPHandler::HasVIP()) return;
    Owner().SetActive(true);
    if (updateIapspanel) _activeIapsPanel->UpdateState(false);
}

// Show can be reached without VIP too, and then it switches the object off.
void UIVipStatus::Show() { IAPHandler::HasVIP() ? UIElement::Show() : Owner().SetActive(false); }

Image& UIVipStatus::Icon() const { return *_icon; }

void UIVipStatus::OnFrame()
{
    if (_timerService && _timerService->IsRunning())
        ShopTexts::ShowTimeLeft(_timerService->SecondsLeft(), *_daysText, *_hoursText, *_minutesText);
}
