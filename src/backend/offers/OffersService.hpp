#pragma once
#include "backend/offers/OfferData.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include "kernel/services/IService.hpp"
#include <set>

class KVN_Client;

/// Fetches the backend's offers for this player. After the start, and after quests, it opens the best one as soon as no
/// popup is open. Without the remote setting "enable_offers" there are no offers, but the player still gets what he has
/// begun to buy.
class OffersService final : public IService, public IServiceInit {
public:
    DESCRIBED(OffersService);
    enum class OfferType : int { None, Quest };
    void Init() override;

    /// The offers that still run, in the server's order.
    std::vector<OfferData> Offers() const;
    /// Fetches the offers. False if that fails: then the old offers stay, and the log tells why. True at once if a
    /// fetch is already running.
    RoutineOf<bool> FetchOffersAsync();
    bool IsFetched() const { return _isFetched; } ///< false from the start of a fetch until offers arrive
    Event<> OnFetched;
    /// Uploads what the backend must know to choose the offers, such as the number of the player's quest.
    static Routine SendConditionsDataAsync();

    /// Opens the best offer of this type, but each offer only once. Does nothing if another offer has opened by itself
    /// in the last few seconds.
    void ShowOfferOfType(int type);
    static void ShowOffer(const OfferData& offer);
    /// Waits until the game has loaded and no popup has been open for a while.
    static Routine WaitGameConditions();

    /// Whether the player has already closed an offer. From then on there is a gift button.
    bool FirstOfferShowed = false;

private:
    Routine Begin();
    Routine Refetch();
    Routine ShowOfferAtStart();
    Routine OnAnyQuestComplete();
    void ShowByItself(const OfferData& offer);

    static constexpr double OfferShowCooldown = 5; ///< least seconds between two offers that open by themselves

    std::string _startScene; ///< the first offer opens only in this scene; empty = any scene

    Ref<KVN_Client> _client;
    std::vector<OfferData> _offers;
    std::set<std::string> _showedOffers; ///< IDs of the offers that `ShowOfferOfType` has opened
    double _lastOfferTimestamp = 0;
    bool _isFetching = false, _isFetched = false;
};
