/*
 * Keeps a saved record of each offer whose purchase has begun and turns it into items when the
 * store confirms the product. `Fill` writes the record, the listener set in the constructor finds
 * it by product id, and `BuyOffer` gives the items, removes the record and raises `onBought`. The
 * list lives in the save alone: the methods load it when they need it, and those that change it
 * write it back whole.
 */
#include "backend/offers/BuyOfferLoot.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/store/IAPHandler.hpp"
#include <algorithm>

BuyOfferLoot::BuyOfferLoot()
{
    IAPHandler::onProductBought.Add(this, [this](const std::string& productId, const Product& product, bool& isGiven) {
        // Products without a record belong to other listeners, so `isGiven` stays as they set it.
        if (!HasOffer(productId)) return;
        BuyOffer(productId, product);
        isGiven |= !HasOffer(productId); // the record stays until its items are given
    });
}

void BuyOfferLoot::Fill(const OfferData& data)
{
    Log::Info("Add ServerOffer with id [" + data.ProductID + "]");
    std::vector<OfferData> offers = LoadOfferData();
    // A second offer for the same product takes the place of the first, so a search by product id
    // has one answer.
    const auto older = std::ranges::find(offers, data.ProductID, &OfferData::ProductID);
    (older == offers.end() ? offers.emplace_back() : *older) = data;
    SaveOfferData(offers);
    User::GetData().SaveData(); // the store may answer after a restart
}

bool BuyOfferLoot::HasOffer(const std::string& productId) const
{
    return std::ranges::count(LoadOfferData(), productId, &OfferData::ProductID) > 0;
}

void BuyOfferLoot::BuyOffer(const std::string& productId, const Product& product)
{
    Log::Info("Buy ServerOffer [" + productId + "]");
    std::vector<OfferData> offers = LoadOfferData();
    const auto found = std::ranges::find(offers, productId, &OfferData::ProductID);
    if (found == offers.end() || (!found->Loot.resources && !found->Loot.epicResources))
        return Log::Error("ServerOffer data for productID [" + productId + "] not found");
    const Ref inventory = Shopper::Inventory();
    if (!inventory) return Log::Error("Не найден player inventory"); // the record stays

    // A copy, as `erase` below destroys the record while `onBought` still needs it.
    const OfferData offer = *found;
    std::vector<UIResourceSlot::UIResourceSlotInfo> entries;
    OfferLoot::FillResourcesList(offer.Loot.resources, entries);
    OfferLoot::FillResourcesList(offer.Loot.epicResources, entries);
    // Special items are tried first, even with a count of 0; the bag gets just what was refused
    // there and has a positive count.
    for (const auto& entry : entries)
        if (!GetSpecialItem(entry.key, entry.count) && entry.count > 0)
            inventory->AddAnyway(entry.item, entry.count, "offer_get_" + offer.ID);
    offers.erase(found);
    // Saved before the event, so a listener that asks `HasOffer` already gets false.
    SaveOfferData(offers);
    onBought.RaiseGuarded(offer, product);
}

/// Reads them anew at each use, as the save may have been replaced meanwhile.
std::vector<OfferData> BuyOfferLoot::LoadOfferData()
{
    std::vector<OfferData> offers;
    try {
        const Json saved = Json::Parse(SaveServicePrefs::GetString(OFFERS_SAVE_KEY, "{}"));
        if (const Json* const records = saved.Find("PurchaseDatas"))
            for (const Json& record : records->Items()) offers.push_back(OfferData::FromJson(record));
    } catch (const JsonError& error) {
        SaveDamage::Report(OFFERS_SAVE_KEY, std::string(OFFERS_SAVE_KEY) + ": " + error.what());
    }
    return offers;
}

void BuyOfferLoot::SaveOfferData(const std::vector<OfferData>& offers)
{
    Json saved = Json::Object();
    Json& records = saved.Set("PurchaseDatas", Json::List());
    for (const OfferData& offer : offers) records.Items().push_back(offer.ToJson());
    SaveServicePrefs::SetString(OFFERS_SAVE_KEY, offers.empty() ? "" : saved.Write());
}
