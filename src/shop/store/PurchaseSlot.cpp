/*
 * Shows the price of one product and starts its purchase, then passes the outcome to scene events.
 * The price is looked up on enabling and on a change of product, and in each frame while its text
 * is empty.
 */
#include "shop/store/PurchaseSlot.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(PurchaseSlot)
{
    FIELDS(_productId, _analyticsSource, _priceText, onVisible, onPressed, onSucceeded, onFailed);
    OPERATIONS(Purchase);
}

void PurchaseSlot::OnEnabled()
{
    ShowPrice();
    onVisible();
}

/// The store may learn its prices only some seconds after the start.
void PurchaseSlot::OnFrame()
{
    if (!_priceText || !_priceText->GetText().empty()) return;
    if (const Product* const product = Store::Get().FindProduct(_productId)) _priceText->SetText(product->price);
}

void PurchaseSlot::SetProductId(const std::string& productId)
{
    _productId = productId;
    ShowPrice();
}

void PurchaseSlot::ShowPrice()
{
    const Product* const product = Store::Get().FindProduct(_productId);
    if (_priceText) _priceText->SetText(product ? product->price : "");
    // An empty id means that no product is set yet, which is no reason to warn.
    if (!product && !_productId.empty()) Log::Warning("The store does not know the product " + _productId, this);
}

void PurchaseSlot::Purchase()
{
    if (Store::Get().IsBusy()) return;
    // Raised after the busy check, so an ignored press raises nothing.
    onPressed();
    // The answer may come after the button is gone, so the callback checks its `Ref` before
    // raising events.
    Store::Get().Purchase(_productId, _analyticsSource, [slot = Ref(this)](std::optional<PurchaseFailure> failure) {
        if (!slot) return;
        if (failure)
            slot->onFailed(*failure);
        else
            slot->onSucceeded();
    });
}
