/*
 * Shows a product's price and answers its purchase once.
 */
#include "sdk/LocalStoreSheet.hpp"
#include "engine/canvas/Text.hpp"
#include "sdk/LocalStore.hpp"

DESCRIBE(LocalStoreSheet)
{
    FIELDS(_priceText);
    OPERATIONS(Confirm, Cancel);
}

void LocalStoreSheet::Ask(const Product& product)
{
    _productId = product.id;
    _priceText->SetText(product.price);
}

void LocalStoreSheet::Confirm()
{
    // Taking the id out first keeps `OnDestroyed` from reporting a paid purchase as cancelled.
    if (!_productId.empty()) LocalStore::Get().Confirm(std::exchange(_productId, {}));
    Owner().Destroy();
}

// The id stays set, so `OnDestroyed` reports the cancellation.
void LocalStoreSheet::Cancel() { Owner().Destroy(); }

/// Answers the purchase also when its scene ends under it.
void LocalStoreSheet::OnDestroyed()
{
    if (!_productId.empty()) LocalStore::Get().Fail(PurchaseFailure::Cancelled);
}
