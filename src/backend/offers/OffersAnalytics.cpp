/*
 * Sends the steps of an offer's life to the SDK and notes them in the log. New, seen and clicked
 * offers differ in the event name alone and share `TrackOfferEvent`; a failure adds its reason,
 * and a purchase goes through an SDK call of its own.
 */
#include "backend/offers/OffersAnalytics.hpp"
#include "backend/offers/OfferData.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sdk/backend/JsonFields.hpp"

static void TrackOfferEvent(const std::string& name, const OfferData& offer)
{
    MoravixSdk::Get().TrackEvent(name, {}, {offer.TrackingPayload});
    Log::Info(name + ": " + offer.TrackingPayload);
}

void OffersAnalytics::TrackNew(const OfferData& offer) { TrackOfferEvent("vx_offer_new", offer); }
void OffersAnalytics::TrackImp(const OfferData& offer) { TrackOfferEvent("vx_offer_imp", offer); }
void OffersAnalytics::TrackClick(const OfferData& offer) { TrackOfferEvent("vx_offer_click", offer); }

void OffersAnalytics::TrackFail(const OfferData& offer, PurchaseFailure reason)
{
    // Packed into one JSON text, as it travels as a single entry after the offer's payload.
    const std::string why =
        JsonObject({{"StoreProductId", offer.ProductID}, {"FailReason", TextOfKey(reason)}}).Write();
    MoravixSdk::Get().TrackEvent("vx_offer_fail", {}, {offer.TrackingPayload, why});
    Log::Info("vx_offer_fail: " + offer.TrackingPayload + " | " + why);
}

void OffersAnalytics::TrackPurchase(const OfferData& offer, const Product& product)
{
    MoravixSdk::Get().TrackOfferPurchase(offer.TrackingPayload, product.id);
    Log::Info("vx_offer_purchase: " + offer.TrackingPayload + " | " + product.id);
}
