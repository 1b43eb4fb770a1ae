#pragma once
#include "sdk/Store.hpp"

struct OfferData;

/// Reports to the publisher and to the log what happens to an offer.
struct OffersAnalytics {
    static void TrackNew(const OfferData& offer); ///< call this when a fetch has brought a new offer
    static void TrackImp(const OfferData& offer); ///< call this when the player sees the offer's price
    static void TrackClick(const OfferData& offer);
    static void TrackFail(const OfferData& offer, PurchaseFailure reason);
    static void TrackPurchase(const OfferData& offer, const Product& product);
};
