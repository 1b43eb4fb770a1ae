#pragma once
#include "sdk/Store.hpp"

struct OfferData;

/// Tells the publisher, and the log, what becomes of an offer.
struct OffersAnalytics {
    static void TrackNew(const OfferData& offer); ///< a fetch has brought it
    static void TrackImp(const OfferData& offer); ///< its price is seen
    static void TrackClick(const OfferData& offer);
    static void TrackFail(const OfferData& offer, PurchaseFailure reason);
    static void TrackPurchase(const OfferData& offer, const Product& product);
};
