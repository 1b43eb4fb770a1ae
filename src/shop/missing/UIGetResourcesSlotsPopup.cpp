/*
 * Builds a row for each resource that the player lacks and can get, and closes itself when all
 * rows are complete. `Show` with a collection starts afresh: it stores all needs, destroys the old
 * rows and adds new ones. `ShowIfNeeded` brings back the existing rows, so `UpdateSlots` should
 * run first if holdings have changed. A purchase in one row refreshes all of them.
 */
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/IInventory.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/missing/GetResourcePanel.hpp"
#include "shop/window/OfferMood.hpp"
#include <algorithm>

DESCRIBE(UIGetResourcesSlotsPopup)
{
    FIELDS(_slotsParent, _view, _roomAroundView, GetResourcePanelTemplate, _gemsButtonController, _gemsCurrencyConfig);
    OPERATIONS(GetAllResources);
}

void UIGetResourcesSlotsPopup::OnWake()
{
    onScreenClose.Add(this, [] { OfferMood::LiftCounters(false); });
}

void UIGetResourcesSlotsPopup::Show(const IInventory& collection, std::function<void()> onSMH)
{
    _neededResources.clear();
    for (const auto& slot : collection.GetSlots())
        if (auto* const item = dynamic_cast<CommonItem*>(slot->element.Get()))
            _neededResources.push_back({item, slot->amount});
    // The list is emptied before the rows are destroyed, so nothing can reach a dead row through
    // it.
    for (const auto& panel : std::exchange(_instancedPanels, {})) panel->Owner().DestroyNow();
    _onSMH = std::move(onSMH);
    if (_gemsButtonController) _gemsButtonController->SetNeedTrackRewardOffer();
    Show();

    // Filters a copy: `_neededResources` keeps the full price, with items that the player already
    // has.
    std::vector<Need> missing = _neededResources;
    std::erase_if(missing, [this](const Need& need) {
        return Shopper::Holds(*need.item) >= need.amount || !_gemsCurrencyConfig->CanGetResource(need.item.Get());
    });
    for (const Need& need : missing) AddPanel(need, missing.size() == 1);

    OfferMood::LiftCounters(true);
    // `FitView` reads the height of the list right below, so the layout cannot wait for its usual
    // turn.
    Layout::ArrangeNow(*_slotsParent);
    // Back to the top, in case the last list was left scrolled.
    _slotsParent->SetAnchoredPosition({_slotsParent->GetAnchoredPosition().x, 0});
    FitView();
}

/// Closes once nothing is missing any more: the buttons would only sell him what he does not need.
void UIGetResourcesSlotsPopup::OnFrame()
{
    constexpr float closeDelay = 1.5f; // seconds
    FitView();                         // the player may turn the device
    // Also true without any rows, so a list that has nothing to offer closes after the same delay.
    const bool isComplete = std::ranges::all_of(_instancedPanels, [](const auto& row) { return row->IsComplete(); });
    // Unscaled, so the delay also runs while the game time is paused. One incomplete row sets it
    // back to zero.
    _timeComplete = isComplete ? _timeComplete + Time::UnscaledDelta() : 0;
    if (_timeComplete > closeDelay) Hide();
}

/// As high as the list, unless the screen is lower: then the list scrolls.
void UIGetResourcesSlotsPopup::FitView() const
{
    const float room = Require<Element>().GetSize().y - _roomAroundView;
    // With a popup 800 high and 200 around the view, a list of 400 gets 400, and a list of 900
    // gets 600 and scrolls.
    _view->SetSize({_view->GetSize().x, std::min(_slotsParent->GetSize().y, room)});
}

void UIGetResourcesSlotsPopup::AddPanel(const Need& need, bool isSingle)
{
    auto& panel = GetResourcePanelTemplate->Owner().Copy(&_slotsParent->Owner()).Require<GetResourcePanel>();
    CommonItem* const item = need.item.Get();
    panel.Init(*item, _gemsCurrencyConfig->GetElementVideoCount(item), need.amount,
               _gemsCurrencyConfig->GetBuyMode(item), isSingle, [this] { HideOnSMH(); });
    panel.OnBuy.Add(this, &UIGetResourcesSlotsPopup::UpdateSlots);
    _instancedPanels.push_back(&panel);
}

void UIGetResourcesSlotsPopup::UpdateSlots()
{
    // Restarts the delay before closing, so a further purchase gives him the full time again.
    _timeComplete = 0; // he may go on buying
    for (const Need& need : _neededResources)
        for (const auto& panel : _instancedPanels)
            if (need.item == panel->Item())
                panel->UpdateData(*need.item, _gemsCurrencyConfig->GetElementVideoCount(panel->Item().Get()),
                                  need.amount);
}

void UIGetResourcesSlotsPopup::ShowIfNeeded()
{
    // The popup for a single resource calls this whenever it hides, also if this list was never
    // filled; then there is nothing to return to.
    if (_instancedPanels.empty()) return;
    Show();
    OfferMood::LiftCounters(true);
}

void UIGetResourcesSlotsPopup::GetAllResources()
{
    for (const Need& need : _neededResources) Shopper::Give(*need.item, need.amount - Shopper::Holds(*need.item));
    Hide();
}

void UIGetResourcesSlotsPopup::HideOnSMH()
{
    if (_onSMH) _onSMH();
    Hide();
}
