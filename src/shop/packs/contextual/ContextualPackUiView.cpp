/*
 * Fills the panel with a pack's icons and counts, and passes each step of a purchase on to the
 * service. `SetupView` has to run before the button can be pressed, because the handlers from
 * `OnWake` dereference `_config` and `_service`, which are null until then. The handlers read both
 * fields at the time of the event, so a later `SetupView` with another pack needs no new
 * subscription.
 */
#include "shop/packs/contextual/ContextualPackUiView.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/utilities/CompositeText.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "shop/packs/contextual/ContextualPackService.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(ContextualPackUiItemSlot) { FIELDS(_icon, _countText, _formatCountNumber, _textFormat); }

void ContextualPackUiItemSlot::SetupSlot(const Ref<Sprite>& icon, int count)
{
    const std::string number =
        _formatCountNumber ? StringUtilities::GetFormatedMoneysText(count) : std::to_string(count);
    _countText->SetText(CompositeText::Format(_textFormat, {number}));
    _icon->SetSprite(icon);
}

DESCRIBE(ContextualPackUiView) { FIELDS(_availableSlots, _purchaseSlot); }

void ContextualPackUiView::OnWake()
{
    _purchaseSlot->onPressed.Add(this, [this] { _service->SavePackForPurchase(*_config); });
    _purchaseSlot->onSucceeded.Add(this, [this] { _service->BuyPack(*_config); });
    _purchaseSlot->onFailed.Add(
        this, [this](PurchaseFailure) { _service->RemovePurchasedPack(_purchaseSlot->ProductId(), *_config); });
}

void ContextualPackUiView::Show()
{
    UIElement::Show();
    UISounds::Instance().PlayDynPopupAppearSound();
}

void ContextualPackUiView::Hide()
{
    // Asked before the base class hides the panel, so that hiding an already hidden panel makes no
    // sound.
    if (IsShowed()) UISounds::Instance().PlayDynPopupDisappearSound();
    UIElement::Hide();
}

void ContextualPackUiView::SetupView(ContextualPackConfig& config, ContextualPackService& service)
{
    _config = &config;
    _service = &service;
    _purchaseSlot->SetPurchaseType(config.GetPurchaseType());
    const std::vector<PackConfig::ItemData> items = config.GetItems();
    for (std::size_t i = 0; i < _availableSlots.size(); ++i) {
        // With 5 slots and 3 items, slots 3 and 4 are switched off; a later pack with more items
        // switches them on again. Items beyond the last slot are not displayed.
        _availableSlots[i]->Owner().SetActive(i < items.size());
        if (i < items.size()) _availableSlots[i]->SetupSlot(items[i].Item->icon(), items[i].Count);
    }
}
