#pragma once
#include "backend/offers/OfferData.hpp"
#include "engine/object/Event.hpp"
#include <functional>

struct Product;

/// Remembers the offers that the player has begun to buy, and gives him the items once he has paid. The records are
/// read from the save at each use, because the save may have been replaced meanwhile.
class BuyOfferLoot final : public Object {
public:
    static constexpr const char* OFFERS_SAVE_KEY = "offer_purchases_data";

    BuyOfferLoot();

    /// Called for each item, if it is set. It gives special items itself, such as a tool or VIP time, and returns true
    /// for them. All other items go into the player's bag.
    std::function<bool(const std::string& key, int count)> OnGetSpecialItem;
    /// Raised when the items were given. This is the moment to report the purchase and to fetch the offers anew.
    Event<const OfferData&, const Product&> onBought;

    /// Remembers an offer. Call this when the player has pressed its buy button. Replaces an older record of the same
    /// product.
    void Fill(const OfferData& data);
    bool HasOffer(const std::string& productId) const;
    void BuyOffer(const std::string& productId, const Product& product);

    static std::vector<OfferData> LoadOfferData();

private:
    static void SaveOfferData(const std::vector<OfferData>& offers);
    bool GetSpecialItem(const std::string& key, int count) const
    {
        return OnGetSpecialItem && OnGetSpecialItem(key, count);
    }
};
