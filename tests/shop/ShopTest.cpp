/*
 * Plays the shop in a running game and checks what a player sees, pays and keeps. The fixture
 * opens windows, builds timers and step lines from JSON, and watches ads; the tests then press
 * buttons by their visible text and compare texts, balances and reported events. Time moves when a
 * test runs the game, so a window gets a fraction of a second before its buttons are pressed.
 * Prices, video groups and VIP live in shared configs and services, which tests change in place.
 * Restarts in the middle of a test show which part of that state has reached the save.
 */
#include "backend/offers/BuyOfferLoot.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableData.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/input/Input.hpp"
#include "hud/debug/UIDebug.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/assets/Settings.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/Customer.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/missing/GetResourcePanel.hpp"
#include "shop/missing/GetResourceSlot.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "shop/skips/UISkipTimePopup.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "shop/videos/VideoGroupConfig.hpp"
#include "shop/vip/UIVipPopup.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "shop/window/OfferMood.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

namespace {
using Videos = VideoCountGroupService::GroupType;

// The static helpers look services and windows up at the moment of the call and keep no reference,
// so they still work after a restart.
class Shop : TestBalance, public Customer {
protected:
    // Hands out the shared config by reference, so an Import in a test changes the prices that
    // later calls read.
    static GemsCurrencyConfig& Prices() { return *RootDatabase::Get<GemsCurrencyConfig>(); }
    static double VipLeft() { return DiNodeExternal::Get<VipCustomTimerService>()->SecondsLeft(); }
    static bool VipIsOffered() { return UIManager::GetModule<UIVipPopup>("Vip Popup")->IsShowed(); }
    // Ignores the result of the ads and runs no frames. Callers that wait for a window to open
    // afterwards must run the game themselves.
    static void WatchVideos(int count)
    {
        for (int i = 0; i < count; ++i) AdvertisingAdapter::ShowRewardedAd([](bool) {}, "test");
    }
    static TableData Table(std::string_view json)
    {
        TableData table;
        table.ImportJSON(json);
        return table;
    }

    /// A video takes 300 s off it.
    ProcessTimer& OpenSkipsOfTimer(float seconds)
    {
        // A second call adds another timer beside the first and points the same window at the new
        // one. The skip count belongs to the video group, so it carries over between timers.
        auto& timer = game.Add(R"({ "components": [ { "ProcessTimer": { "_rewardTimerSkip": 300 } } ] })")
                          .Require<ProcessTimer>();
        timer.AdPlacementKey = "ad_rewarded_skip";
        timer.StartTimer(seconds, seconds);
        auto& window = *UIManager::GetModule<UISkipTimePopup>();
        window.Init(timer, Item("Gas Can")->icon().Get(), UISkipTimePopup::ProgressBarColor::Blue, 1);
        window.Show(Videos::SkipTime);
        // The window needs this moment before buttons can be pressed. It also costs the timer 0.3
        // s, which is why a wait of 26 h already reads 25h:59m:59s.
        game.Run(0.3);
        return timer;
    }

    /// Plays a line of steps that ask for nothing, up to the end of the one that switches the offer of VIP on.
    void PassStepsUpToVip()
    {
        // Taken from the config, so the line of steps grows with the quest that enables VIP.
        const int last = Assets::Require<PurchasesConfig>("Purchases Config").EnableVipAtQuestID;
        std::string steps;
        // Builds last + 2 steps, numbered 0 to last + 1. The extra one gives the line somewhere to
        // go once step "last" is complete, and the loop below ends when CurrentID reaches it.
        for (int i = 0; i <= last + 1; ++i)
            steps += (i ? "," : "") + (R"({ "active": false, "saveKey": "step)" + std::to_string(i)) +
                     R"(", "components": [ { "ConditionValidator": { "_conditionArray": { "Conditions": [
                         { "IsActiveSceneObject": { "_sceneObject": "@never" } } ] } } } ] })";
        // The conditions point at an object that is inactive, so no step completes by itself and
        // the loop alone sets the pace. The VIP switch and the giver of gems sit on the same
        // object as the sequence.
        const ValidatorsSequence& line = game.Add(R"({ "components": [ { "ValidatorsSequence": {} },
                { "EnableVipAtQuest": { "_config": "Purchases Config" } }, { "QuestsGemsGiver": { "_config": "Quests Gems Config" } } ],
                "children": [)" + steps + R"(, { "id": "never", "active": false } ] })")
                                             .Require<ValidatorsSequence>();
        // CurrentID is read anew in each pass, because completing a step moves it on. The 0.2 s
        // come before the completion and a frame after it, so a step has run before it ends.
        while (line.CurrentID() <= last) {
            game.Run(0.2);
            line.validators()[line.CurrentID()]->ValidationComplete();
            game.RunFrame();
        }
    }
};
}

// ---- Prices

TEST_F(Shop, PricesLieOnStraightLinesAndHalvesGoToTheEvenNumber)
{
    // Zero and negative seconds cost the same 1 gem, so the price has a floor. Between 1800 s and
    // 3600 s it climbs from 52 to 100, that is 48 gems for half an hour.
    const std::pair<float, int> skips[] = {{-10, 1}, {0, 1}, {30, 3}, {59.5f, 5}, {1800, 52}, {3600, 100}, {7200, 197}};
    for (const auto& [seconds, gems] : skips) EXPECT_EQ(Prices().GetRubyPricePerSkipSeconds(seconds), gems) << seconds;

    // Planks cost half a gem apiece: 5 make 2.5 and give 2, 7 make 3.5 and give 4, and 1 makes
    // 0.5, which would round to 0 but is raised to 1. Water gives -1, the sign that it has no
    // price in gems.
    const std::tuple<const char*, int, int> goods[] = {
        {"Plank", 1, 1}, {"Plank", 5, 2}, {"Plank", 7, 4}, {"Cap", 5000, 150}, {"Water", 1, -1}};
    for (const auto& [item, count, gems] : goods)
        EXPECT_EQ(Prices().GetElementGemsPrice(Item(item), count), gems) << item;

    // The level is read from the saved preferences when a price is asked for, so this must come
    // after the check of 5000 caps above.
    SaveServicePrefs::SetInt("tree_level", 1);
    EXPECT_EQ(Prices().GetElementVideoCount(Item("Cap")), 150) << "caps grow with the village";
    EXPECT_EQ(Prices().GetElementGemsPrice(Item("Cap"), 1500), 40);

    // Level 9 lies beyond the three factors, so the last one, 2.25, applies: 100 gives 225, 250
    // gives 562.5 and goes to the even 562, and 3 gives 6.75 and goes to 7.
    const PurchasesConfig::ShopCoinsCountPerLevel coins{{100, 250, 3}, {1, 1.5f, 2.25f}};
    EXPECT_EQ(coins.GetPricesWithLevel(9), (std::vector{225, 562, 7}));
    // The name is lowered and the gap between its words becomes two underscores. The placement has
    // to match to the letter.
    EXPECT_EQ(GetResourceSlot::GetAdPlacement(Item("Metal Plate")), "ad_rewarded_resource_get_metal__plate");
}

TEST_F(Shop, ATableThatIsWrongChangesNothing)
{
    // A good row for planks stands before the wrong one. If rows were applied as they are read,
    // planks would be left at 7 when the import throws; they have to stay at 20.
    for (const char* wrong : {R"("Wood": { "Video count": "many" })", R"("Wood": { "Video count": 0 })",
                              R"("Gems Per Skip Seconds Range 2": { "Seconds": 4000 })"})
        EXPECT_ANY_THROW(MoravixTableImporter::ImportWhole(
            Prices(), Table(std::string(R"({ "Plank": { "Video count": 7 }, )") + wrong + "}")));
    EXPECT_EQ(Prices().GetElementVideoCount(Item("Plank")), 20);

    // Here a count of 0 goes through, together with the flag that the resource cannot be got.
    Prices().Import(Table(R"({ "Wood": { "Video count": 0, "Can get resource": "False" } })"));
    EXPECT_EQ(Prices().GetElementVideoCount(Item("Wood")), 0);
    // Nothing needed and a pack of nothing still give a count of 1.
    EXPECT_EQ(GetResourcePanel::GetNeededResourceCount(*Item("Wood"), 0, 0), 1) << "no gems for nothing";

    Prices().Import(Table(R"({ "Plank": { "Quest Range Min": 5, "Quest Range Max": 10 } })"));
    // The lower bound belongs to the range and the upper one does not: with 5 and 10, quests 5 and
    // 9 offer planks while 4 and 10 do not.
    for (const auto& [quest, isOffered] : {std::pair{4, false}, {5, true}, {9, true}, {10, false}}) {
        SaveServicePrefs::SetInt("Global_event_level_id", quest);
        EXPECT_EQ(Prices().CanGetResource(Item("Plank")), isOffered) << quest;
    }

    auto& purchases = *RootDatabase::Get<PurchasesConfig>();
    // The first row is valid and would switch VIP off, but the second is not a number. The switch
    // must still be on afterwards, and the list of videos must still hold 2 and 5.
    EXPECT_ANY_THROW(MoravixTableImporter::ImportWhole(
        purchases, Table(R"({ "Enable VIP": { "Value": "False" }, "Vip Gems Count": { "Value": "yes" } })")));
    EXPECT_TRUE(purchases.EnableVIP);
    EXPECT_EQ(purchases.VipShowAtReward, (std::vector{2, 5}));
    // Numbered rows replace a whole list. "Force Vip 4" adds nothing while 2 and 3 are absent, so
    // the list is just 3, and the list of videos is emptied because the table has no row for it.
    purchases.Import(Table(
        R"({ "Enable VIP": { "Value": "True" }, "Force Vip 1": { "Value": 3 }, "Force Vip 4": { "Value": 9 } })"));
    EXPECT_EQ(purchases.ForceVipAtQuestID, std::vector{3});
    EXPECT_TRUE(purchases.VipShowAtReward.empty());
    // Emptied by hand, so the 5 expected below can have come from the import alone.
    purchases.ForceVipAtQuestID.clear();
    purchases.Import(Table(R"({ "Force Vip 1": { "Value": 5 } })"));
    EXPECT_EQ(purchases.ForceVipAtQuestID, std::vector{5}) << "also when it is the only row";
}

// ---- Skips

TEST_F(Shop, AVideoMakesTheRestCheaperAndGemsEndTheWait)
{
    GivePriceOf(*Recipe("Gas Can Lab Recipe"));
    // Looks the station up on each call. The restart further down builds a new one, and a
    // reference kept from before would dangle.
    const auto lab = []() -> auto& { return *CraftStationBehaviour::Find(CraftStationEnumType::Laboratory); };
    CraftStationBehaviour::ShowPopup(lab(), false);
    game.Run(0.5);
    Press("Craft");
    Press("SKIP");
    // The price in gems follows the time that is left: one video brings it from 19 down to 11.
    EXPECT_TRUE(Reads("19 FINISH"));
    Press("For Video");
    EXPECT_TRUE(Reads("11 FINISH"));
    EXPECT_TRUE(Reads("Free now: 4"));

    // Exactly the lowered price, so a charge at the old price of 19 could not go through and a
    // right one leaves 0.
    GiveGems(11);
    Press("For Gems");
    EXPECT_FALSE(UIManager::GetModule<UISkipTimePopup>()->IsShowed());
    EXPECT_EQ(game.CountProblems(), 0);

    // A save that held just one half would show here, as 11 gems still in hand or as a slot that
    // is not ready.
    game.KillAndRestart();
    game.Run(0.2);
    EXPECT_EQ(Gems(), 0);
    EXPECT_TRUE(lab().Process().ProcessSlots().front()->isReadyGet) << "payment and goods were saved together";
}

TEST_F(Shop, AWaitOfMoreThanADayIsToldWhole)
{
    // 26 hours less the moment in which the window opens. The hours run on past 24 and are not
    // turned into days.
    OpenSkipsOfTimer(26 * 3600);
    EXPECT_TRUE(Reads("25h:59m:59s"));
}

TEST_F(Shop, AfterFiveSkipsTheButtonWaitsForAnHour)
{
    // This timer ends during the second that is run below, while the window already shows the
    // second timer. Its end must not take the button away.
    OpenSkipsOfTimer(1);
    const ProcessTimer& timer = OpenSkipsOfTimer(3000);
    game.Run(1);
    ASSERT_TRUE(Shown<Button>("For Video")) << "it stays when the other craft is ready";
    LocalSdk::Get().ads = LocalSdk::Ads::AreSkipped;
    Press("For Video");
    EXPECT_TRUE(Reads("Free now: 5")) << "a video that was closed early does not count";
    LocalSdk::Get().ads = LocalSdk::Ads::AreWatched;
    // Six presses, but five skips are free: 3000 - 5 * 300 = 1500. A sixth that counted would
    // leave 1200, far outside the tolerance of 10, which is there for the time the presses take.
    for (int i = 0; i < 6; ++i) Press("For Video");
    EXPECT_NEAR(timer.RemainingTime(), 1500, 10);

    // Ten seconds short of the hour, and across a restart, so the wait has to be kept in the save.
    // The timer and its window are gone after the restart and are built again.
    ReopenAfter(3590);
    OpenSkipsOfTimer(3000);
    EXPECT_FALSE(ShownButton("For Video").IsInteractive());
    LetPass(10);
    EXPECT_TRUE(Reads("Free now: 5"));
}

TEST_F(Shop, WhenVipEndsAboveThePlainLimitTheWaitBegins)
{
    // VIP for 100 s. The timer is long because seven skips take 2100 s off it and 3700 s pass
    // afterwards: of 9000 s, some 3200 are still left when the button is read for the last time.
    IAPHandler::EnableVIP(true, 100, false);
    OpenSkipsOfTimer(9000);
    for (int i = 0; i < 7; ++i) Press("For Video");
    // Seven used and three left, so the limit with VIP is ten. Seven is also above the plain limit
    // of five, and that is the state in which VIP runs out below.
    EXPECT_TRUE(Reads("Free now: 3"));
    EXPECT_EQ(CountReported(R"("ad",)"), 0) << "a VIP watches no video";

    LetPass(100);
    EXPECT_FALSE(ShownButton("For Video").IsInteractive());
    // The wait starts when VIP ends and not at the last skip. After the hour the plain limit of
    // five is offered.
    LetPass(3600);
    EXPECT_TRUE(Reads("Free now: 5"));
}

TEST_F(Shop, AVipTakesToolsThenWatchesThenPays)
{
    // Overrides the columns for VIP in the shared group: two takes are free, three more cost a
    // video, and then gems are asked for, 10 first and 20 next.
    Assets::Require<VideoGroupConfig>("RV Tools Group")
        .Import(TableDataRow("RV Tools Group", {{"Watched Count Max VIP", "2"},
                                                {"Cooldown Type VIP", "VipToRvToGems"},
                                                {"Rv Watched Count Max VIP", "3"},
                                                {"Cooldown Gems Amount 1", "10"},
                                                {"Cooldown Gems Amount 2", "20"}}));
    IAPHandler::EnableVIP(true, 86400, false);
    GiveGems(50);
    auto& button =
        game.Add(
                R"({ "components": [ { "Element": {} }, { "Canvas": {} } ], "children": [ { "name": "Take", "template": "Reward Button",
        "set": { "RewardVipButtonStateController": { "_group": "RVTools", "_adPlacement": "tools" } } } ] })")
            .RequireInChildren<RewardVipButtonStateController>();
    int rewards = 0;
    button.OnGet.Add(&button, [&] { ++rewards; });
    game.RunFrame();
    // Videos watched and gems left after each press. The last price repeats once the list of
    // amounts is used up: 50 - 10 - 20 - 20 = 0.
    const std::pair<int, int> videosAndGems[] = {{0, 50}, {0, 50}, {1, 50}, {2, 50}, {3, 50}, {3, 40}, {3, 20}, {3, 0}};
    for (const auto& [videos, gems] : videosAndGems) {
        Press("Take");
        EXPECT_EQ(std::pair(CountReported(R"("ad","tools")"), Gems()), std::pair(videos, gems));
    }
    EXPECT_EQ(rewards, 8);
}

// ---- Missing resources

TEST_F(Shop, GemsBuyWhatIsMissingAndALateVideoStillPays)
{
    // Five planks short of the price of 50. The gem button offers just those five, and the video
    // button a full pack of 20.
    Shopper::Give(*Item("Plank"), 45);
    InventoryCollection price;
    for (const auto& [item, count] : {std::pair{"Water", 3}, {"Plank", 50}}) price.Add(Item(item), count);
    auto& window = *UIManager::GetModule<UIGetResourcesSlotsPopup>();
    window.Show(price, {});
    game.Run(0.4);
    for (const char* text : {"45/50", "+20", "+5"}) EXPECT_TRUE(Reads(text)) << text;
    EXPECT_FALSE(Reads("0/3")) << "water is not for sale";

    // Five planks cost 2 gems. With 1 the press takes nothing and opens the store instead, which
    // has to be hidden before the list can be pressed again.
    GiveGems(1);
    Press("For Gems");
    EXPECT_TRUE(Reads("$0.99")) << "he has one too few";
    EXPECT_EQ(Gems(), 1);
    UI_IAP_Shop::Find()->InstantHide();
    GiveGems(1);
    Press("For Gems");
    EXPECT_TRUE(Reads("50/50") && Shown<Element>("Complete"));

    // The ad stays open until EndAd is called, so the window can move on to another price while it
    // plays.
    LocalSdk::Get().ads = LocalSdk::Ads::GoOn;
    Press("For Video");
    window.Show(InventoryCollection(), {}); // ends the card
    // The reward still arrives although its card has ended: 50 planks and the pack of 20 make 70.
    LocalSdk::Get().EndAd(true);
    EXPECT_EQ(Carried("Plank"), 70);

    // The kill comes before the planks of the video are saved, so 50 remain. The five that were
    // bought are there, and the gems for them are gone.
    game.KillAndRestart();
    EXPECT_EQ(std::pair(Carried("Plank"), Gems()), std::pair(50, 0)) << "payment and goods were saved together";
}

TEST_F(Shop, WhoTapsAPriceThricePaysOnceAndThenSeesWhatIsOfferedNow)
{
    // The three taps come with no wait in between, and the second after them lets the purchase
    // finish. The result holds gems, planks and caps, in that order.
    const auto tapThrice = [this](std::string_view button) {
        Tap(button, 3);
        game.Run(1);
        return std::tuple(Gems(), Carried("Plank"), Caps());
    };
    GiveGems(30);
    InventoryCollection price;
    price.Add(Item("Plank"), 5);
    auto& window = *UIManager::GetModule<UIGetResourcesSlotsPopup>();
    window.Show(price, {});
    game.Run(0.4);
    // Five planks for 2 gems, once: 30 - 2 = 28. With nothing missing any more, the button then
    // sells a full pack, 20 planks for 10 gems, which gives 18 and 25.
    EXPECT_EQ(tapThrice("For Gems"), std::tuple(28, 5, 0));
    EXPECT_EQ(tapThrice("For Gems"), std::tuple(18, 25, 0));
    EXPECT_EQ(tapThrice("For Video"), std::tuple(18, 45, 0));
    EXPECT_TRUE(Reads("Free now: 1"));
    EXPECT_TRUE(window.IsShowed()) << "he may go on buying";
    game.Run(1);
    EXPECT_FALSE(window.IsShowed()) << "nothing is missing any more";

    UI_IAP_Shop::Find()->Show();
    UI_IAP_Shop::Find()->SetScrollVerticalPosition(0);
    game.Run(0.4);
    // One purchase of 100 caps for 5 gems: 18 becomes 13. Three purchases would have left 3 gems.
    EXPECT_EQ(tapThrice("5"), std::tuple(13, 45, 100));
    Press("Close");
    EXPECT_EQ(ShownTexts(RequireShown<Element>("Moneys").Owner()), (std::vector<std::string>{"100", "13"}))
        << "in the corner";

    IAPHandler::EnableVIP(true, 86400, false);
    UI_IAP_Shop::Find()->Show();
    game.Run(0.4);
    // The gift is 10 gems, so 13 becomes 23. With VIP a second gift is waiting under the same
    // text, and the quick taps must not take that one too.
    EXPECT_EQ(tapThrice("GET"), std::tuple(23, 45, 100)) << "the other gift of the day is still there";
}

TEST_F(Shop, TheListOfMissingThingsKnowsWhatChangesWhileItIsOpen)
{
    GiveGems(5);
    InventoryCollection price;
    price.Add(Item("Cap"), 200);
    UIManager::GetModule<UIGetResourcesSlotsPopup>()->Show(price, {});
    IAPHandler::EnableVIP(true, 100, false);
    // The shop opens above the list and sells 100 caps there. The list below has to show them once
    // the shop is hidden.
    UI_IAP_Shop::Find()->Show();
    UI_IAP_Shop::Find()->SetScrollVerticalPosition(0);
    game.Run(0.4);
    Press("5");
    UI_IAP_Shop::Find()->Hide();
    game.Run(0.5);
    EXPECT_TRUE(Reads("100/200"));
    Give("Cap", 1);
    game.Run(0.5);
    EXPECT_TRUE(Reads("101/200"));
    EXPECT_FALSE(Scenes::RequireObject("ClaimSound").Require<AudioSource>().IsPlaying()) << "he has claimed nothing";
    // Leaves 199 of 200, so the offer noted next is for a single cap. When the last cap arrives
    // the counter moves on but the button keeps its texts.
    Give("Cap", 98);
    game.Run(0.5);
    const std::vector<std::string> offer = ShownTexts(ShownButton("For Gems").Owner());
    Give("Cap", 1);
    game.Run(0.5);
    EXPECT_TRUE(Reads("200/200"));
    EXPECT_EQ(ShownTexts(ShownButton("For Gems").Owner()), offer) << "he may just be tapping it";

    // The list was opened before VIP began and is still open when VIP ends. The button has to ask
    // for the state at the press, so a real video is reported.
    LetPass(100);
    Press("For Video");
    EXPECT_EQ(CountReported(R"("ad",)"), 1) << "VIP is over";
}

TEST_F(Shop, AHouseOffersWhatHeLacksOfItsPrice)
{
    GivePriceOf(Open("Dorm A"));
    StandAt(Place("Dorm A"));
    EXPECT_TRUE(Shown<Button>("Buy"));
    // He walks away before the planks are taken, so the card is built anew with the smaller bag
    // when he returns.
    StandAt(0, -30);
    Bag().RemoveAllByName("Plank");
    PlayerRoot::Find()->SetPosition(PanelOf(Place("Dorm A")).Owner().GetPosition());
    // Stops as soon as either button shows. Running a fixed time instead would miss a "Buy" that
    // is there for a few frames and is then replaced.
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Buy") || Shown<Button>("Get Missing"); }));
    EXPECT_FALSE(Shown<Button>("Buy")) << "not even in the card's first picture";
    game.Run(1);
    Press("Get Missing");
    Press("For Video");
    EXPECT_EQ(Carried("Plank"), 20);
}

TEST_F(Shop, AListThatIsHigherThanTheScreenScrolls)
{
    InventoryCollection price;
    for (const char* item : {"Wood", "Stone", "Plank", "Cap"}) price.Add(Item(item), 50);
    auto& window = *UIManager::GetModule<UIGetResourcesSlotsPopup>();
    window.Show(price, {});
    game.Run(0.4);
    // Caps were added to the price last, so the last active button belongs to them, as the 50 caps
    // at the end confirm.
    auto& last = *window.Owner().GetComponentsInChildren<GemsButtonController>(SceneObject::Search::ActiveOnly).back();
    // An element counts as shown if the canvas lists it as visible. Being active is not enough,
    // since a row outside the scrolled view is active too.
    const auto isShown = [&] {
        return std::ranges::count(Canvas::GetVisibleElements(), last.GetComponent<Element>()) > 0;
    };
    GiveGems(50);
    EXPECT_FALSE(isShown()) << "it lies below the edge";
    Drag(window.Owner().RequireInChildren<ScrollView>(), {0, 200});
    game.Run(1);
    Tap(last);
    game.Run(0.5);
    EXPECT_EQ(Caps(), 50);
}

// ---- The store

TEST_F(Shop, GemsComeOnlyWhenTheSheetIsConfirmed)
{
    UI_IAP_Shop::ShowGems("test");
    game.Run(0.4);
    Press("$4.99");
    EXPECT_TRUE(Reads("Test store: no real money is taken"));
    Press("Cancel");
    EXPECT_EQ(Gems(), 0);

    // Asks a second time after the cancelled one, hence the two log entries below, which carry the
    // "test" that was passed to ShowGems.
    Press("$4.99");
    std::string place;
    User::GetData().OnMoneysChanged.Add(game.engine.get(),
                                        [&](int, MoneyType, ChangeType, const std::string& why) { place = why; });
    Tap("Confirm");
    EXPECT_EQ(place, "shop_gems_tier_3");
    EXPECT_EQ(game.CountLogged("Test store: GemsTier3 is asked for at test"), 2);
    EXPECT_EQ(game.CountProblems(), 0);
    game.KillAndRestart();
    EXPECT_EQ(Gems(), 300);
}

TEST_F(Shop, AStoreThatLearnsItsPricesLateShowsThemOnButtonsThatAreThere)
{
    UI_IAP_Shop::ShowGems("test");
    game.Run(0.4);
    PurchaseSlot& slot = ShownButton("$4.99").Require<PurchaseSlot>();
    // The store does not know this product yet, so the button has no such price to show. Adding
    // the product must reach the slot without the window being opened again.
    slot.SetProductId("late");
    game.Run(0.1);
    EXPECT_FALSE(Reads("$7.77"));
    LocalStore::Get().AddProduct({"late", "$7.77"});
    game.Run(0.1);
    EXPECT_TRUE(Reads("$7.77"));
}

TEST_F(Shop, APaymentStaysOpenUntilItsGoodsAreGivenAndSaved)
{
    IBuyAdapter& adapter = Scenes::Require<IAPHandler>();
    EXPECT_THROW(adapter.BuyProduct({"offer_of_another_device", ""}), std::runtime_error);
    // A directory that is not empty lies where the save puts its temporary file, so saving fails.
    // BuyProduct has to throw then, so the payment is not taken as finished.
    const std::filesystem::path beside = game.saveFile.string() + ".tmp";
    std::filesystem::create_directories(beside / "in the way");
    EXPECT_THROW(adapter.BuyProduct({"GemsTier1", ""}), std::runtime_error);
    // The directory has content, so it takes remove_all to clear the way. The same purchase then
    // goes through.
    std::filesystem::remove_all(beside);
    EXPECT_NO_THROW(adapter.BuyProduct({"GemsTier1", ""}));
}

TEST_F(Shop, CapsCostGemsAndSomeGemsAreFreeEachDay)
{
    UI_IAP_Shop::ShowGems("test");
    game.Run(0.4);
    Press("GET");
    // The balance was empty, so it now equals the gift and can be compared with the text.
    EXPECT_TRUE(Reads(std::to_string(Gems()) + " free every day"));
    EXPECT_FALSE(Reads("GET"));
    LetPass(86400);
    EXPECT_TRUE(Reads("GET"));
    // Sets the balance to exactly 10, whatever the gift was, so that 11 is one too many and two
    // purchases at 5 use it up.
    User::GetData().RemoveMoneys(Gems(), MoneyType::HardCurrency);
    GiveGems(10);

    const auto scrollToCaps = [&] {
        UI_IAP_Shop::Find()->SetScrollVerticalPosition(0);
        game.Run(0.1);
    };
    scrollToCaps();
    Press("11");
    EXPECT_TRUE(Reads("$4.99")) << "he has one too few, and sees where there are more";
    EXPECT_FALSE(Scenes::RequireObject("BuySound").Require<AudioSource>().IsPlaying());
    // The failed purchase has moved the view to the offers of gems, so the caps have to be
    // scrolled to again.
    scrollToCaps();
    Press("5");
    // A plain tap, followed by frames that stop at the first sight of the flying sprite. Both
    // purchases count: 2 * 5 gems for 2 * 100 caps.
    Tap("5");
    EXPECT_TRUE(game.RunUntil([] { return Shown<Element>("Flying Sprite(Clone)"); }, 1)) << "to their counter";
    EXPECT_EQ(std::pair(Gems(), Caps()), std::pair(0, 200));
    IAPHandler::BuyGemsByTier(2);
    IAPHandler::BuyGemsByTier(6);
    EXPECT_EQ(Gems(), 300);
}

TEST_F(Shop, VipIsBoughtGrowsByALetterAndEndsWhileTheGameIsClosed)
{
    // Both listeners write to one string, so it also proves their order: VIP is already on when
    // the purchase is announced.
    std::string order;
    IAPHandler::onVipEnabled.Add(game.engine.get(), [&] { order += "enabled "; });
    IAPHandler::onBuyVip.Add(game.engine.get(), [&] { order += "bought"; });
    VideoCountGroupService::FindGroup(Videos::SkipTime)->Count();
    UI_IAP_Shop::Find()->Show();
    game.Run(0.3);
    UI_IAP_Shop::Find()->SetScrollVerticalPosition(0.42f);
    game.Run(0.1);
    // The store now confirms by itself, so no sheet has to be answered.
    LocalStore::Get().purchases = LocalStore::Purchases::AreConfirmed;
    Press("Buy VIP");

    EXPECT_EQ(order, "enabled bought");
    // 2592000 s are 30 days. The text reads 29d a moment later, because the started day is not
    // counted as whole.
    EXPECT_NEAR(VipLeft(), 2592000, 1);
    EXPECT_EQ(std::pair(Gems(), Caps()), std::pair(100, 500));
    EXPECT_TRUE(VideoCountGroupService::FindGroup(Videos::SkipTime)->IsReady());
    EXPECT_TRUE(Shown<Element>("Flying Icon(Clone)"));
    game.Run(1.5);
    EXPECT_TRUE(Reads("29d"));
    EXPECT_FALSE(Shown<Button>("Buy VIP") || Shown<Element>("Flying Icon(Clone)"));

    MoravixSdk::Get().SetPremium(false); // as services do that forget it
    Scenes::Load("World_2");
    game.Run(1);
    EXPECT_TRUE(MoravixSdk::Get().IsPremium());

    // Brings the rest down to two hours. The day that is added goes on top of it: 2 + 24 = 26
    // hours.
    LetPass(VipLeft() - 7200);
    IAPHandler::EnableVIP(true, 86400, true);
    EXPECT_NEAR(VipLeft(), 26 * 3600, 1);
    EXPECT_EQ(game.CountProblems(), 0);

    constexpr double withoutBattery = 1e9; // the clock falls back by that, and is set again
    ReopenAfter(-withoutBattery);
    ReopenAfter(withoutBattery);
    EXPECT_NEAR(VipLeft(), 26 * 3600, 10);
    ReopenAfter(26 * 3600 + 1);
    EXPECT_FALSE(IAPHandler::HasVIP() || MoravixSdk::Get().IsPremium());
    EXPECT_EQ(CountReported(R"("vip_cache",0)"), 1);
}

TEST_F(Shop, VipGoesOnWhenOnlyAWrongClockHasEndedIt)
{
    constexpr double day = 24 * 3600;
    IAPHandler::EnableVIP(true, int(3 * day), false);
    // Steps of the clock and what must be left of three days. Day 21 is past the end, going back
    // 20 lands on day 1 with 2 days left, day 2.5 leaves half a day, and day 3.5 is past the end
    // again.
    for (const auto& [later, left] :
         {std::pair{21 * day, 0.0}, {-20 * day, 2 * day}, {1.5 * day, day / 2}, {day, 0.0}}) {
        ReopenAfter(later);
        game.Run(0.3);
        EXPECT_EQ(IAPHandler::HasVIP(), left > 0) << later;
        EXPECT_NEAR(VipLeft(), left, 10) << later;
    }
}

TEST_F(Shop, WhoBuysVipAnewAfterAWrongClockHasEndedItKeepsItsRest)
{
    constexpr double day = 24 * 3600;
    IAPHandler::EnableVIP(true, int(3 * day), false);
    ReopenAfter(21 * day);
    game.Run(0.3);
    // Bought while the clock stands at day 21. Back on day 1 there must be 32 days: the 2 left of
    // the old period and the 30 new ones. Counting the new ones from day 21 would give 50.
    IAPHandler::EnableVIP(true, int(30 * day), false);
    for (const auto& [later, left] : {std::pair{-20 * day, 32 * day}, {day, 31 * day}}) {
        ReopenAfter(later);
        game.Run(0.3);
        EXPECT_NEAR(VipLeft(), left, 10) << later;
    }
}

TEST_F(Shop, AnUnreadableEndLeavesVipOnAndIsToldOnce)
{
    // One second of VIP would be long over after 100 s. The text in place of the time cannot be
    // read, and the player keeps VIP.
    IAPHandler::EnableVIP(true, 1, false);
    SaveServicePrefs::SetString("vip_timestamp", "soon");
    ReopenAfter(100);
    game.Run(1);
    EXPECT_TRUE(IAPHandler::HasVIP());
    EXPECT_EQ(game.CountLogged("Convert timestamp"), 1);
}

TEST_F(Shop, TheVipOfferNamesItsPeriods)
{
    for (const auto& [seconds, text] : {std::pair{1800, "30m"}, {7200, "2h"}, {43200, "12h"}, {79200, "22h"}})
        EXPECT_EQ(UIVipPopup::FormatPeriod(seconds), std::string("EVERY ") + text);
}

TEST_F(Shop, AnOfferOfTheServerIsGivenAfterARestartAndLeavesTheOthers)
{
    OfferData epic, other;
    epic.ProductID = "epic";
    epic.Loot.epicResources = OfferLoot::Items{{"Plank", 50}};
    other.ProductID = "other";
    other.ExpireAt = 1798293743;
    // Both offers are stored before the restart, so confirming one has to remove that one alone.
    for (const OfferData& offer : {epic, other}) DiNodeExternal::CreateOrGet<BuyOfferLoot>().Fill(offer);

    game.KillAndRestart();
    // Called again because the restart has dropped the service, which must exist when the payment
    // is confirmed. The product has to be known to the store before that as well.
    DiNodeExternal::CreateOrGet<BuyOfferLoot>();
    LocalStore::Get().AddProduct({"epic", "$1"});
    LocalStore::Get().Confirm("epic");
    game.Run(0.1);
    EXPECT_EQ(Carried("Plank"), 50);
    // Stops here if the count is wrong, since the next line reads the first entry.
    ASSERT_EQ(BuyOfferLoot::LoadOfferData().size(), 1u);
    EXPECT_EQ(BuyOfferLoot::LoadOfferData()[0].ToJson(), other.ToJson());
}

TEST_F(Shop, TheCountersShineOnlyAboveAWindowThatIsStillThere)
{
    // With 2 s the wait ends while the shop covers the skip window, so nothing is left below when
    // the shop hides. With 3000 s the window is still there and the counters are lifted again.
    for (const auto& [seconds, isStillThere] : {std::pair{3000.f, true}, {2.f, false}}) {
        OpenSkipsOfTimer(seconds);
        UI_IAP_Shop::ShowGems("test");
        game.Run(3);
        EXPECT_FALSE(OfferMood::AreCountersLifted());
        UI_IAP_Shop::Find()->Hide();
        game.Run(0.5);
        EXPECT_EQ(OfferMood::AreCountersLifted(), isStillThere);
    }
}

// ---- What comes by itself

TEST_F(Shop, TheGemsOfAStepOutlastAKill)
{
    PassStepsUpToVip();
    game.Run(0.1);
    game.KillAndRestart();
    EXPECT_EQ(Gems(), 10) << "of two steps";
}

TEST_F(Shop, VipIsOfferedAtTheSecondAndFifthVideoSinceItsStepButNotByTheStep)
{
    // Watched before the step, so they must not count. The fourth video is the first that does,
    // which makes the fifth the second and the eighth the fifth.
    WatchVideos(3);
    PassStepsUpToVip();
    game.Run(10);
    EXPECT_FALSE(VipIsOffered()) << "the tree has just turned the square green";
    for (int video = 4; video <= 9; ++video) {
        // Closes the offer of video 5, which would otherwise still be showing when video 6 is
        // checked.
        if (VipIsOffered()) Press("Close");
        WatchVideos(1);
        // Sends the camera away just when the second offer is due. The offer has to wait, so video
        // 8 shows none, and it appears in the seconds after the loop.
        if (video == 8) CameraStaticService::ShowTutorCamera(&Place("Radio Tower"));
        game.Run(1.4);
        EXPECT_EQ(VipIsOffered(), video == 5) << video;
    }
    game.Run(6);
    EXPECT_TRUE(VipIsOffered()) << "the camera is back";
}

TEST_F(Shop, ATesterCanKeepOffersFromOpeningByThemselves)
{
    for (const bool isKept : {false, true}) {
        game.Launch();
        auto& settings = Assets::Require<Settings>("Global Game Settings");
        // Debug is on in both rounds, so the one difference between them is the switch for the
        // offers. Both are set after the launch and before World_2 is active.
        settings.isDebug = true;
        settings.disableIAPPopups = isKept;
        game.RunUntil([] { return Scenes::GetActive() == "World_2"; });
        UIManager::GetModule<UIDebug>()->Hide();
        PassStepsUpToVip();
        // Two videos after the step are enough for the first offer, so its absence in the second
        // round is due to the switch.
        WatchVideos(2);
        game.Run(8);
        EXPECT_NE(VipIsOffered(), isKept);
    }
}

TEST_F(Shop, ThePlusButtonsComeAfterTwentyInterstitialsAndStay)
{
    GiveGems(1);
    // The check stands before the ad, so the last one is made after 19 ads and the button must
    // still be missing then.
    for (int ad = 1; ad <= 20; ++ad) {
        EXPECT_FALSE(Shown<Button>("More Gems"));
        AdvertisingAdapter::ShowInterstitialAd("test");
        game.Run(1.4);
    }
    game.Restart();
    game.Run(1.5);
    auto& gifts = Assets::Require<VideoGroupConfig>("Shop Gems Group");
    gifts.RunTimerAtStart = false;
    // With two gifts free, taking one leaves another, yet the badge has to go out after the first.
    gifts.FreeCount = 2;
    EXPECT_TRUE(Shown<Element>("Badge"));
    VideoCountGroupService::FindGroup(Videos::ShopGems)->Count();
    game.RunFrame();
    EXPECT_FALSE(Shown<Element>("Badge")) << "he has taken the first gift";
    Press("More Gems");
    EXPECT_EQ(CountReported(R"("shop",1,"currency_button")"), 1);
}

TEST_F(Shop, ThePublisherCanSwitchItAllOff)
{
    game.Launch();
    // Has to be set before World_2 is loaded, so that it is in force when the scene starts.
    LocalSdk::Get().config.Set("disable_IAP", 1);
    game.RunUntil([] { return Scenes::GetActive() == "World_2"; });
    PassStepsUpToVip();
    // Goes past the counts that would otherwise bring things up: five videos for the second offer
    // of VIP, and 20 interstitials for the plus buttons.
    WatchVideos(8);
    for (int ad = 0; ad < 20; ++ad) AdvertisingAdapter::ShowInterstitialAd("test");
    CompleteQuest(40);
    game.Run(2);
    EXPECT_EQ(Gems(), 0);
    EXPECT_FALSE(Scenes::FindObject("Fuel Pallet(Clone)"));
    EXPECT_FALSE(VipIsOffered() || Shown<Button>("More Gems"));

    GivePriceOf(*Recipe("Plank Craft Table Recipe"));
    UIManager::GetModule<UICraftTable>()->Show();
    game.Run(0.5);
    for (const char* button : {"Craft", "Plain Skip", "Take"}) Press(button);
    EXPECT_EQ(Carried("Plank"), 1) << "a video still skips";
}

TEST_F(Shop, AnIdlePlayerSeesAnAdButNotUnderAWindow)
{
    // The limit lies between 119 and 121 s without input. The short push of the stick starts the
    // count anew; without it the second wait would add up to 238 s and an ad would have come.
    game.Run(119);
    game.HoldStick({0, 1});
    game.Run(0.1);
    game.ReleaseStick();
    game.Run(119);
    EXPECT_EQ(CountReported("ad_interstitial_afk"), 0);
    game.Run(2);
    EXPECT_EQ(CountReported("ad_interstitial_afk"), 1);
    UI_IAP_Shop::Find()->Show();
    game.Run(130);
    EXPECT_EQ(CountReported("ad_interstitial_afk"), 1);
    Press("Close");
    // The settings are opened from the menu, so the second round also covers a window reached
    // through another. The count stays at the one ad from before.
    for (const char* button : {"Menu", "Open Settings"}) {
        Press(button);
        game.Run(130);
        EXPECT_EQ(CountReported("ad_interstitial_afk"), 1) << button;
    }
}
