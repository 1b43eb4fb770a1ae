#pragma once
#include "backend/offers/OfferData.hpp"
#include "engine/object/Event.hpp"
#include <functional>

struct Product;

/// Remembers the server's offers that the player has begun to buy, and gives what one holds once it is paid. The
/// records are read from the save at each use, so that they follow a save that was replaced. Whoever fetches the offers
/// makes it known to the locator.
class BuyOfferLoot final : public Object {
public:
    static constexpr const char* OFFERS_SAVE_KEY = "offer_purchases_data";

    BuyOfferLoot();

    /// Whether it has given the item in a way of its own, such as a tool or VIP time; may be empty.
    std::function<bool(const std::string& key, int count)> OnGetSpecialItem;
    /// Raised when the loot is given: the moment to report the purchase, and to fetch the offers anew.
    Event<const OfferData&, const Product&> onBought;

    /// To be called when the player has pressed the offer's button. Replaces an older record of the same product.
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
