#pragma once
#include "backend/offers/OfferData.hpp"
#include "engine/object/Event.hpp"
#include <functional>

struct Product;

/// Remembers the offers that the player has begun to buy, and gives him the items once he has paid.
class BuyOfferLoot final : public Object {
public:
    static constexpr const char* OFFERS_SAVE_KEY = "offer_purchases_data";

    BuyOfferLoot();

    /// Optional. Called first for each item. Returns true if it has given the item itself, such as a tool or VIP time.
    /// All other items go into the player's bag.
    std::function<bool(const std::string& key, int count)> OnGetSpecialItem;
    /// Raised when the items were given. This is the moment to report the purchase and to fetch the offers anew.
    Event<const OfferData&, const Product&> onBought;

    /// Call this when the player has pressed an offer's buy button. Only the newest offer of each product is
    /// remembered.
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
