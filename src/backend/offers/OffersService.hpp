#pragma once
#include "backend/offers/OfferData.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include "kernel/services/IService.hpp"
#include <set>

class KVN_Client;

/// Fetches what the backend offers this player, and opens the best of it in a quiet moment: once after the start, and
/// after quests. It outlives scenes and saves nothing. The remote switch "enable_offers" turns all of it off, but for
/// what he has begun to buy.
class OffersService final : public IService, public IServiceInit {
public:
    DESCRIBED(OffersService);
    enum class OfferType : int { None, Quest };
    void Init() override;

    /// The offers that still run, in the server's order.
    std::vector<OfferData> Offers() const;
    /// Fetches the offers. False after a failure, which the log tells and which leaves them as they were. While one
    /// fetch runs, another returns at once.
    RoutineOf<bool> FetchOffersAsync();
    bool IsFetched() const { return _isFetched; } ///< false from the start of a fetch until one has succeeded
    Event<> OnFetched;
    /// Uploads the few entries of the save by which the backend chooses.
    static Routine SendConditionsDataAsync();

    /// Opens the best offer that no quest has shown yet, unless another has only just opened.
    void ShowOfferOfType(int type);
    static void ShowOffer(const OfferData& offer);
    /// Waits until the game has loaded and no popup has been open for a while.
    static Routine WaitGameConditions();

    bool FirstOfferShowed = false; ///< a window has been closed into the gift button

private:
    Routine Begin();
    Routine Refetch();
    Routine ShowOfferAtStart();
    Routine OnAnyQuestComplete();
    void ShowByItself(const OfferData& offer);

    static constexpr double OfferShowCooldown = 5; ///< seconds

    std::string _startScene; ///< the offer of the start waits until this scene is there; empty = any

    Ref<KVN_Client> _client;
    std::vector<OfferData> _offers;
    std::set<std::string> _showedOffers; ///< after quests
    double _lastOfferTimestamp = 0;
    bool _isFetching = false, _isFetched = false;
};
