/*
 * Fetches the offers of the server, keeps the latest list and opens an offer's window at fitting
 * moments. `Init` starts `Begin` once the client is ready; it fetches, has the best offer shown
 * after the start and then listens for finished quests, each of which fetches again and may show a
 * quest offer. A purchase or a change of user leads to `Refetch`. `_isFetching` keeps fetches from
 * overlapping, while `_lastOfferTimestamp` and `_showedOffers` limit the quest offers.
 */
#include "backend/offers/OffersService.hpp"
#include "backend/account/KVN_Client.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "backend/offers/BuyOfferLoot.hpp"
#include "backend/offers/OffersAnalytics.hpp"
#include "backend/offers/UIOffer.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/time/Timestamps.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "sdk/MoravixSdk.hpp"
#include "ui/UIElementLoader.hpp"
#include <algorithm>

DESCRIBE(OffersService) { FIELDS(_startScene); }

void OffersService::Init()
{
    const bool isSwitchedOn = MoravixSdk::Get().GetConfigInt("enable_offers") != 0;
    // What he has begun to buy is given whenever the store confirms.
    if (!isSwitchedOn && BuyOfferLoot::LoadOfferData().empty()) return;
    auto& loot = DiNodeExternal::CreateOrGet<BuyOfferLoot>(DiNodeExternal::DefaultDependencyName, true);
    loot.onBought.Add(this, [this](const OfferData& offer, const Product& product) {
        OffersAnalytics::TrackPurchase(offer, product);
        StartRoutine(*this, Refetch());
    });
    // With the switch off, `_client` stays unset, so the `Refetch` after a late purchase ends
    // without asking the server.
    if (!isSwitchedOn) return;

    _client = DiNodeExternal::TryGet<KVN_Client>();
    if (!_client) return;
    if (_client->ClientInitComplete())
        StartRoutine(*this, Begin());
    else
        _client->OnClientInitComplete.Add(this, [this] { StartRoutine(*this, Begin()); });
    _client->OnUserChanged.Add(this, [this] {
        // Emptied at once, as the fetch takes time and may fail, which would leave the former
        // user's offers in place.
        _offers.clear();
        StartRoutine(*this, Refetch());
    });
}

Routine OffersService::Begin()
{
    const bool hasFetched = co_await FetchOffersAsync();
    if (hasFetched) StartRoutine(*this, ShowOfferAtStart());
    EventBus::SignalSubscribeExternal(ValidatorsSequence::anyQuestCompleteNotInstant, this,
                                      [this] { StartRoutine(*this, OnAnyQuestComplete()); });
}

// ---- Fetching

std::vector<OfferData> OffersService::Offers() const
{
    std::vector<OfferData> running = _offers;
    // An offer without `ExpireAt` has a duration of 0 and is left out like an expired one.
    std::erase_if(running, [](const OfferData& offer) { return offer.DurationLeft() <= 0; });
    return running;
}

Routine OffersService::SendConditionsDataAsync()
{
    const std::vector<KVN_Storage::SendFilter> filters = {
        {"{external}meta", {"Global_event_level_id"}},
        {"{external}default", {"player-inventory"}},
        {"{external}default", {"ui_craft_table"}},
        {"{World_2}Dorm", {"map-id-8100", "map-id-8107", "map-id-8114", "map-id-8121", "map-id-8128"}},
        {"{World_2}Kitchen", {"map-id-8172"}},
        {"{World_2}building", {"map-id-8197", "map-id-10158"}},
        {"{World_2}WaterCollector", {"map-id-8153"}},
        {"{World_2}BikeWorkshop", {"map-id-8376"}}};
    // His bag goes up together with what he has paid for: on another device he would pay again.
    return DiNodeExternal::Get<KVN_Storage>()->SendBatchAsync(filters);
}

RoutineOf<bool> OffersService::FetchOffersAsync()
{
    if (!_client || !_client->ClientInitComplete()) co_return false;
    // True here means that a fetch is under way, not that the list is new. `Refetch` waits for its
    // end first, as it needs a later answer.
    if (_isFetching) co_return true;
    _isFetching = true;
    _isFetched = false;
    try {
        co_await SendConditionsDataAsync();
        const auto call = BackendOffersExtensions::FetchOffersAsync(
            _client->Client(), _client->Session(), GetConfiguredVersions("kvn_offers_version"),
            MoravixSdk::Get().GetConfigString("kvn_offers_ab_version"));
        const FetchOffersResult answer = co_await call;
        Log::Info("(Server offers) The offers were fetched. Offers count: " + std::to_string(answer.Offers.size()));
        // Gathered aside first: if `FromServer` throws at the third of five offers, `_offers`
        // keeps its former list whole.
        std::vector<OfferData> offers;
        std::ranges::transform(answer.Offers, std::back_inserter(offers), &OfferData::FromServer);
        _offers = std::move(offers);
        _isFetched = true;
    } catch (const std::exception& error) {
        Log::Warning(std::string("(Server offers) The offers were not fetched: ") + error.what());
    }
    // Cleared after a failure too, or each later `Refetch` would wait forever. It also precedes
    // `OnFetched`, so a listener can begin a new fetch.
    _isFetching = false;
    if (!_isFetched) co_return false;

    for (const OfferData& offer : _offers) OffersAnalytics::TrackNew(offer);
    OnFetched.RaiseGuarded();
    co_return true;
}

/// Fetches anew, as a fetch that is under way was begun too early.
Routine OffersService::Refetch()
{
    while (_isFetching) co_await NextFrame{};
    co_await FetchOffersAsync();
}

// ---- Showing

/// Returns the first offer of the highest priority, or an empty one.
static OfferData FindBestOffer(const std::vector<OfferData>& offers)
{
    // An absent priority ranks below any number, and the first of equals wins: of none, 2, 5 and 5
    // the third is taken.
    const auto best = std::ranges::max_element(offers, {}, &OfferData::Priority);
    return best == offers.end() ? OfferData() : *best;
}

Routine OffersService::ShowOfferAtStart()
{
    if (Offers().empty()) co_return;
    const auto isThere = [this] { return _startScene.empty() || Scenes::GetActive() == _startScene; };
    // The waits take seconds, in which the player may leave the scene; then all begins again.
    do {
        while (!isThere()) co_await NextFrame{};
        co_await WaitGameConditions();
        co_await Seconds{1};
    } while (!isThere());
    // Asked anew, since offers may have run out during the waits; the result can then be empty.
    const OfferData best = FindBestOffer(Offers());
    if (!best.ID.empty()) ShowByItself(best);
}

Routine OffersService::OnAnyQuestComplete()
{
    co_await Seconds{3}; // the next quest has begun, and its number is in the save
    const bool hasFetched = co_await FetchOffersAsync();
    if (!hasFetched) co_return;
    co_await WaitGameConditions();
    ShowOfferOfType(int(OfferType::Quest));
}

void OffersService::ShowOfferOfType(int type)
{
    std::vector<OfferData> candidates = Offers();
    // Offers without a type go too, as an absent value equals no number.
    std::erase_if(candidates,
                  [&](const OfferData& offer) { return offer.OfferType != type || _showedOffers.contains(offer.ID); });
    const OfferData best = FindBestOffer(candidates);
    // An offer held back by the cooldown is not noted in `_showedOffers`, so a later quest can
    // still show it.
    if (best.ID.empty() || Timestamps::SecondsPassedFromTimestamp(_lastOfferTimestamp) < OfferShowCooldown) return;
    _showedOffers.insert(best.ID);
    ShowByItself(best);
}

void OffersService::ShowByItself(const OfferData& offer)
{
    if (Settings::DisableIAPPopups()) return;
    ShowOffer(offer);
    // Set here and not in `ShowOffer`, so a window opened by a direct call does not start the
    // cooldown.
    _lastOfferTimestamp = Timestamps::GetTimestamp();
}

void OffersService::ShowOffer(const OfferData& offer)
{
    auto* const loader = DiNodeExternal::TryGet<UIElementLoader>();
    if (UIOffer* const window = loader ? loader->Load<UIOffer>({}, false) : nullptr) window->ShowOffer(offer);
}

Routine OffersService::WaitGameConditions()
{
    constexpr Seconds pause{2};
    while (Scenes::FindNumber(Scenes::GetActive()) == 0) co_await NextFrame{};
    while (!PopupQueueElement::IsScreenUnclaimed()) co_await pause;
    // The screen must be free before and after this pause: a popup that comes up within these 2
    // seconds is waited out by the last loop.
    co_await pause;
    while (!PopupQueueElement::IsScreenUnclaimed()) co_await pause;
}
