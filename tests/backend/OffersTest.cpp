/*
 * Checks when an offer's window opens, what it shows and that paid goods arrive. The player is
 * moved along the story with SkipTo, and WaitForOffer then clears other popups away until an offer
 * is up or the time is over. Offers come from the backend, or are made up here and handed straight
 * to OffersService::ShowOffer. A purchase may be confirmed by the store only after a restart, so
 * the goods of a begun purchase have to outlive the window and the run of the game.
 */
#include "backend/Served.hpp"
#include "backend/offers/BuyOfferLoot.hpp"
#include "backend/offers/OffersService.hpp"
#include "backend/offers/UIOffer.hpp"
#include "backend/offers/UIOffersList.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "sdk/LocalSdk.hpp"
#include "sdk/LocalStore.hpp"
#include "shop/Shopper.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "ui/UIManager.hpp"

template <class Player> class Bargaining : public Player {
protected:
    Bargaining() { this->game.Run(1); }

    static OffersService& Service() { return *DiNodeExternal::Get<OffersService>(); }
    /// The shop's own popups come first, and one of them holds the screen for ten minutes.
    bool WaitForOffer(double seconds)
    {
        // The check also acts: each time it is asked, it hides whichever of the two popups is up
        // and only then looks for the offer. A false result means that the seconds ran out.
        const auto isThere = [] {
            for (const char* name : {"Vip Popup", "Craft Pack Popup"})
                if (const Element* popup = Shown<Element>(name)) popup->template Require<UIElement>().Hide();
            return Shown<Button>("Buy Offer") != nullptr;
        };
        return this->game.RunUntil(isThere, seconds);
    }
    void CloseOffer()
    {
        this->Press("Close");
        this->game.Run(1);
    }
    /// What the backend puts into one that runs.
    static int Loot(std::string_view id, std::string_view item)
    {
        // Epic goods are searched before the others, so a name in both lists gives the epic count.
        // Both lists are dereferenced before the ID is compared, so every running offer must have
        // them.
        for (const OfferData& offer : Service().Offers())
            for (const auto& loot : {offer.Loot.epicResources, offer.Loot.resources})
                for (const auto& [name, count] : *loot)
                    if (offer.ID == id && name == item) return count;
        throw std::invalid_argument("There is no " + std::string(item) + " in it");
    }
    static OfferData MadeUp(const std::string& header)
    {
        OfferData offer;
        offer.ProductID = "offer_starter";
        offer.CustomData = {header, 9, -1, 0}; // no such pictures
        return offer;
    }
};
using Offers = Bargaining<Connected>;
using ServedOffers = Bargaining<Served>;

TEST_F(Offers, OneOpensAfterAStartAndWhatIsPaidIsGivenAlsoAfterARestart)
{
    SkipTo("Vacuum Gun");
    // 700 seconds outlast the ten minutes of the popup that holds the screen, so it cannot be what
    // keeps the offer away.
    EXPECT_FALSE(WaitForOffer(700)) << "the starter offer waits for a start";
    SkipTo("Buried Street");
    EXPECT_FALSE(WaitForOffer(20)) << "he has not tried his own vacuum gun yet";
    SkipTo("Corn");
    EXPECT_FALSE(WaitForOffer(20)) << "nothing interrupts his play";
    game.Restart();
    ASSERT_TRUE(WaitForOffer(10));
    // The prices bear out the label: 3.49 is about 70% of 4.99, which is 30% off.
    for (const char* text : {"Metal Offer", "-30%\nOFF", "$4.99", "$3.49"}) EXPECT_TRUE(Reads(text)) << text;
    EXPECT_TRUE(Shown<Element>("Strike"));
    EXPECT_FALSE(Shown<Button>("Gift"));
    CloseOffer();
    SkipTo("Kitchen");
    // The start has already shown its offer, so a further step of the story must not open another
    // by itself. From here on he goes in through the Gift button.
    EXPECT_FALSE(WaitForOffer(20));

    // He begins to buy the starter offer, and buys the other.
    const int plates = Loot("metal", "Metal Plate"), screws = Loot("starter", "Screw"),
              rubies = Loot("starter", "Ruby");
    Press("Gift");
    game.Run(0.5);
    EXPECT_TRUE(std::ranges::any_of(ShownTexts(), [](const auto& text) { return text.starts_with("ENDS IN 4"); }))
        << "some 46 minutes are left";
    // Declining ends this attempt with a logged failure, but the store confirms the same product
    // after the restart below.
    LocalStore::Get().purchases = LocalStore::Purchases::AreDeclined;
    Press("$1.99");
    EXPECT_EQ(
        game.CountLogged(R"(vx_offer_fail: starter | {"StoreProductId":"offer_starter","FailReason":"Declined"})"), 1);
    LocalStore::Get().purchases = LocalStore::Purchases::ShowSheet;
    Press("Next");
    Press("$3.49");
    Press("Confirm");
    // The expected counts were taken while both offers were running, since a bought one leaves the
    // window.
    EXPECT_EQ(Carried("Metal Plate"), plates);
    // Three days are 3 * 86400 = 259200 seconds; the tolerance of 1 covers the time that runs on
    // after the purchase.
    EXPECT_NEAR(GameplayRewardsService::SharedDataOf(GameplayRewardType::SuperHooverIap).AbilityTime, 259200, 1);
    EXPECT_EQ(game.CountLogged("vx_offer_purchase: metal | offer_metal"), 1);
    game.Run(1);
    EXPECT_FALSE(Reads("Metal Offer"));
    EXPECT_TRUE(Reads("Starter Offer"));
    EXPECT_EQ(game.CountProblems(), 0);

    const int gems = Shopper::Gems();
    game.KillAndRestart();
    game.Run(1);
    // Nothing has been bought since the restart, so rubies and screws can only come from what was
    // kept when he pressed the price. The metal plates must stay as they were, or that purchase
    // would have been granted twice.
    LocalStore::Get().Confirm("offer_starter");
    EXPECT_EQ(Shopper::Gems(), gems + rubies);
    EXPECT_EQ(Carried("Screw"), screws);
    EXPECT_EQ(Carried("Metal Plate"), plates);
    ASSERT_TRUE(WaitForOffer(10));
    EXPECT_TRUE(Reads("Metal Offer")) << "a start shows the one with the highest priority";
}

TEST_F(Offers, ThatOfTheStartWaitsUntilHeIsAtHome)
{
    SkipTo("Corn");
    game.Restart();
    // The start falls due while he is away. The offer is held back, not lost: it opens once
    // World_2 is loaded, without another start.
    Scenes::Load("Expedition Harrowton");
    EXPECT_FALSE(WaitForOffer(20));
    Scenes::Load("World_2");
    EXPECT_TRUE(WaitForOffer(10));
}

TEST_F(Offers, TheServerGetsWhatItChoosesByBeforeAllElse)
{
    SkipTo("Corn");
    LocalSdk::Get().config.Set("kvn_storage_max_send_count", 1); // or all would go up at once
    // The server is emptied first, so whatever is found there later was sent by this test. Then
    // the entire save is marked for sending, which gives the chosen entries plenty to overtake.
    Await(Storage().RemoveAllCloudData());
    Storage().ForceTrackEntireSave();
    Await(OffersService::SendConditionsDataAsync());
    const std::pair<const char*, const char*> names[] = {{"{external}meta", "Global_event_level_id"},
                                                         {"{external}default", "player-inventory"},
                                                         {"{external}default", "ui_craft_table"},
                                                         {"{World_2}building", "map-id-8197"},
                                                         {"{World_2}WaterCollector", "map-id-8153"}};
    for (const auto& [collection, key] : names) EXPECT_NE(OnServer(collection, key), "none") << key;
    // An entry outside the chosen ones must still be waiting; if it had arrived too, the checks
    // above would say nothing about the order.
    EXPECT_EQ(OnServer("{external}meta", "save_game_timestamp"), "none");
}

TEST_F(Offers, AWindowStepsBackForPopupsAndEndsWithItsTime)
{
    OfferData offer = MadeUp("Short");
    offer.StartAt = Time::Utc();
    offer.ExpireAt = Time::Utc() + 10;
    OffersService::ShowOffer(offer);
    // Of 10 seconds 8.8 are left, and the window rounds down to 8. The other popup then takes one
    // second and the return another, so 8 more reach 11.2 and the window must be gone.
    game.Run(1.2);
    EXPECT_TRUE(Reads("ENDS IN 8s"));
    EXPECT_FALSE(Shown<Element>("Strike"));

    const PopupQueueElementTag other("other");
    PopupQueueElement::Add(other);
    game.Run(1);
    EXPECT_FALSE(Reads("Short"));
    PopupQueueElement::Remove(other);
    game.Run(1);
    EXPECT_TRUE(Reads("Short"));
    game.Run(8);
    EXPECT_FALSE(UIManager::GetModule<UIOffer>());
}

TEST_F(Offers, SeveralEpicGoodsStandOneBelowTheOther)
{
    OfferData offer = MadeUp("Rich");
    offer.Loot.epicResources = {{"Ruby", 5}, {"VIP3day", 1}, {"SuperHoover 3 days", 1}};
    OffersService::ShowOffer(offer);
    game.Run(1);
    // Infinity lets the first tile pass. Each later one must have its upper edge below the lower
    // edge of the tile before, which the exchange hands over while storing its own.
    float above = INFINITY;
    for (const char* name : {"Rubies", "VIP for 3 days", "Golden Vacuum Gun for 3 days"}) {
        const Element& tile = RequireShown<UIResourceSlot>(name).Require<Element>();
        EXPECT_LT(tile.GetRectInParent().Max().y, std::exchange(above, tile.GetRectInParent().position.y)) << name;
    }
}

TEST_F(Offers, TheHeaderMayHoldAKey)
{
    // A known key in angle brackets is replaced by its text, an unknown one empties the whole
    // header, and a lone bracket is left as it is.
    const std::pair<const char*, const char*> cases[] = {
        {"Plain", "Plain"}, {"Hot <offer_metal>!", "Hot Metal Offer!"}, {"Hot <no_such_key>", ""}, {"1 < 2", "1 < 2"}};
    for (const auto& [sent, shown] : cases) {
        OffersService::ShowOffer(MadeUp(sent));
        UIOffer& window = *UIManager::GetModule<UIOffer>();
        EXPECT_EQ(window.Owner().RequireChild("Pivot/Card/Ribbon/Header").Require<Text>().GetText(), shown);
        // Unloaded before the next case, so that the window looked up there is the one just
        // opened.
        window.Unload(false);
    }
}

TEST_F(Offers, SwitchedOffThereIsNothing)
{
    game.Launch();
    LocalSdk::Get().config.Set("enable_offers", 0);
    game.Run(10);
    EXPECT_FALSE(Service().IsFetched());
    // TryGet, because with offers switched off there is to be no such object at all. The next test
    // shows the exception, when goods are still owed.
    EXPECT_FALSE(DiNodeExternal::TryGet<BuyOfferLoot>());
}

TEST_F(Offers, WhatHeHasPaidForIsGivenAlsoWhenTheyWereSwitchedOffMeanwhile)
{
    OfferData offer = MadeUp("Paid");
    offer.Loot.resources = {{"Plank", 7}};
    // Filled while offers are still on, as if he had begun to pay. After the launch with the
    // switch off, the product's ID alone must lead the store's confirmation to the 7 planks.
    DiNodeExternal::Get<BuyOfferLoot>()->Fill(offer);
    game.Launch();
    LocalSdk::Get().config.Set("enable_offers", 0);
    game.Run(10);
    LocalStore::Get().Confirm(offer.ProductID);
    EXPECT_EQ(Carried("Plank"), 7);
    EXPECT_FALSE(Service().IsFetched());
}

TEST_F(ServedOffers, AFailedFirstFetchDoesNotBlockThatAfterAQuest)
{
    server.Script("/offers/", {Fault::Status, 400});
    game.Restart();
    game.Run(2);
    EXPECT_FALSE(Service().IsFetched());
    // The refused fetch is reported once and leaves the service unfetched, so the next quest has
    // to fetch again.
    EXPECT_EQ(game.CountProblems(), 1);

    const Fault answer{Fault::Body, 200, R"([
        {"id":"a","uniqueId":"a","offerType":1,"expireAt":1900000000,"customData":{"headerlabel":"No priority"}},
        {"id":"b","uniqueId":"b","offerType":1,"priority":9,"customData":{"HeaderLabel":"No end"}},
        {"id":"c","uniqueId":"c","offerType":1,"priority":-2,"expireAt":1900000000,"customData":{"headerlabel":"Best"}},
        {"id":"d","uniqueId":"d","offerType":1,"priority":-2,"expireAt":1900000000}])"};
    server.Script("/offers/", answer);
    // Finishing the step is what brings the new fetch, so the answer has to be scripted before it.
    Step().ValidationComplete();
    ASSERT_TRUE(WaitForOffer(20));
    EXPECT_TRUE(Reads("Best"));
    // Four were sent and three may stay; "b" is the one without an end, and its priority of 9 must
    // not put it before "Best".
    EXPECT_EQ(Service().Offers().size(), 3u);
    CloseOffer();
    // Scripted anew for the fetch after the second quest. The list is the same, so only the memory
    // of what has been opened can keep "Best" from coming up again.
    server.Script("/offers/", answer);
    Step().ValidationComplete();
    ASSERT_TRUE(WaitForOffer(20));
    EXPECT_FALSE(Reads("Best")) << "each opens after one quest only";
}
