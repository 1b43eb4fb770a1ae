/*
 * Sells products without a real shop, one purchase at a time through `_runningId` and `_onEnd`. A
 * confirmed product waits in `_paid` until there is an adapter to hand it to the game, and only
 * then does its purchase end. Products confirmed without a running purchase take the same path.
 */
#include "sdk/LocalStore.hpp"
#include "engine/Engine.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/Templates.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "sdk/LocalStoreSheet.hpp"
#include <algorithm>

Store& Store::Get() { return LocalStore::Get(); }
LocalStore& LocalStore::Get() { return Engine::Get().Shared<LocalStore>(); }

// ---- Products

LocalStore::LocalStore()
{
    if (!std::filesystem::exists(Folders::Content() / "store.json")) return;
    ContentFile("store.json").Read([this](const Json& prices) {
        for (const auto& [id, price] : prices.Members()) AddProduct({id, price.AsText()});
    });
}

void LocalStore::AddProduct(Product product)
{
    // A known id is replaced, so a later offer can change the price.
    std::erase_if(_products, [&](const Product& known) { return known.id == product.id; });
    _products.push_back(std::move(product));
}

const Product* LocalStore::FindProduct(std::string_view id) const
{
    const auto found = std::ranges::find(_products, id, &Product::id);
    // Points into `_products`, so it holds only until the next `AddProduct`.
    return found == _products.end() ? nullptr : &*found;
}

// ---- A purchase

void LocalStore::Purchase(const std::string& id, const std::string& source, OnEnd onEnd)
{
    const Product* const product = FindProduct(id);
    if (!product) return onEnd(PurchaseFailure::UnknownProduct);
    Log::Info("Test store: " + id + " is asked for at " + source);
    // Set before the modes below, as `Confirm` and `Fail` may end the purchase at once.
    _runningId = id;
    _onEnd = std::move(onEnd);
    if (purchases == Purchases::ShowSheet) ShowSheet(*product);
    if (purchases == Purchases::AreConfirmed) Confirm(product->id);
    if (purchases == Purchases::AreDeclined) Fail(PurchaseFailure::Declined);
}

void LocalStore::ShowSheet(const Product& product)
{
    Templates::Require("Store Sheet").Copy().Require<LocalStoreSheet>().Ask(product);
}

void LocalStore::Confirm(const std::string& id)
{
    if (const Product* const product = FindProduct(id)) _paid.push_back(*product);
    Deliver();
}

void LocalStore::SetBuyAdapter(IBuyAdapter& adapter)
{
    _adapter = &adapter;
    Deliver();
}

void LocalStore::Deliver()
{
    if (!_adapter) return;
    // `_paid` is emptied first, so a product confirmed during the loop cannot disturb it.
    for (const Product& product : std::exchange(_paid, {})) {
        Guard(*this, [&] { _adapter->BuyProduct(product); }); // or the store would stay busy for ever
        // Other products are handed out without ending the running purchase.
        if (product.id == _runningId) End({});
    }
}

void LocalStore::Fail(PurchaseFailure reason) { End(reason); }

void LocalStore::End(std::optional<PurchaseFailure> failure)
{
    // Cleared before the callback, which may then start the next purchase.
    _runningId.clear();
    if (const OnEnd onEnd = std::exchange(_onEnd, {})) onEnd(failure);
}
