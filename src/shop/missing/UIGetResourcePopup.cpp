/*
 * Fills a video card and a gem card with the same item and amount, and swaps places with the list
 * of missing resources. An ordinary `Hide` brings the list back after a delay, while `HideOnSMH`
 * goes straight to `Close` and leaves it away.
 */
#include "shop/missing/UIGetResourcePopup.hpp"
#include "shop/missing/GetResourceSlot.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "shop/window/OfferMood.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UIGetResourcePopup) { FIELDS(_videoSlot, _rubySlot); }

void UIGetResourcePopup::OnWake()
{
    for (const auto& slot : {_videoSlot, _rubySlot}) slot->OnSMH.Add(this, &UIGetResourcePopup::HideOnSMH);
}

void UIGetResourcePopup::Show(CommonItem& item, int amount, std::function<void()> onSMH)
{
    constexpr auto group = GetResourceSlot::GroupType::GiveResources;
    Show();
    _videoSlot->InitOrUpdate(group, item, amount, GetResourceSlot::Slot_State::Reward);
    _rubySlot->InitOrUpdate(group, item, amount, GetResourceSlot::Slot_State::Gems);
    _onSMH = std::move(onSMH);
    OfferMood::LiftCounters(true);
}

void UIGetResourcePopup::Hide()
{
    constexpr float listReturns = 0.3f; // seconds
    Close();
    OpenLater(*this, listReturns, [] {
        const Ref list = UIManager::GetModule<UIGetResourcesSlotsPopup>();
        if (!list) return;
        // The player may have got something here, so the amounts on the cards are renewed before
        // the list is seen again.
        list->UpdateSlots();
        list->ShowIfNeeded();
    });
}

/// Closes the popup without its list, which would cover what the camera shows.
void UIGetResourcePopup::HideOnSMH()
{
    if (_onSMH) _onSMH();
    Close();
}

void UIGetResourcePopup::Close()
{
    UIElement::Hide();
    OfferMood::LiftCounters(false);
}
