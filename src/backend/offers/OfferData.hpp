#pragma once
#include "engine/data/Json.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include <optional>

struct OfferModel;

/// The items in an offer.
struct OfferLoot {
    using Items = std::vector<std::pair<std::string, int>>; ///< names of items and their counts, in the server's order
    std::optional<Items> epicResources, resources;

    static OfferLoot FromServer(const Json& json); ///< throws JsonError
    /// Adds a tile for each item that the game knows.
    static void FillResourcesList(const std::optional<Items>& map,
                                  std::vector<UIResourceSlot::UIResourceSlotInfo>& list);
};

/// The look of an offer's window.
struct OfferCustomData {
    std::string HeaderLabel;
    int HeaderType = 0, WindowBackgroundType = 0, IconType = 0; ///< which pictures the window shows; 1 = the first
};

/// One offer of the server.
struct OfferData {
    std::string ID; ///< empty = no offer
    std::optional<int> OfferType, Priority;
    std::string ProductID;
    /// The product whose price is shown struck through, and how many percent cheaper the offer is.
    std::string DiscountProductID, DiscountValue;
    std::string TrackingPayload;
    std::optional<double> StartAt, ExpireAt; ///< seconds since 1970-01-01 UTC
    OfferLoot Loot;
    OfferCustomData CustomData;

    double DurationLeft() const; ///< seconds; 0 when the offer has no `ExpireAt`

    static OfferData FromServer(const OfferModel& model); ///< throws JsonError
    // The form in which the save keeps an offer
    Json ToJson() const;
    static OfferData FromJson(const Json& json); ///< throws JsonError
};
