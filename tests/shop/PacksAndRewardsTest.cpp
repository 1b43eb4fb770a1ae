/*
 * Plays what the player gets for watching a video or paying: lent tools, the gold chest, the packs
 * and the windows that offer them. The tests act as he would, by standing somewhere, pressing
 * buttons and letting time pass, then look at what he carries, at the texts shown and at the
 * shared record of each reward. Three kinds of time matter: game.Run plays frames, LetPass moves
 * the wall clock under a running game, and ReopenAfter lets the time go by while the game is
 * closed. Rewards have to come out right under each of them, even when the clock is set back.
 */
#include "backend/mail/UIMailbox.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableData.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Templates.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/UserInput.hpp"
#include "shop/Customer.hpp"
#include "shop/gems/QuestsGemsGiver.hpp"
#include "shop/missing/GetResourceSlot.hpp"
#include "shop/missing/UIGetResourcePopup.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "shop/packs/craft/CraftPackService.hpp"
#include "shop/packs/craft/UICraftPack.hpp"
#include "shop/packs/gold/GoldPacksController.hpp"
#include "shop/rewards/EquipRV.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include "shop/rewards/UIGameplayRewardCooldownTimer.hpp"
#include "shop/rewards/chest/GoldChestRV.hpp"
#include "shop/rewards/chest/GoldChestSpawnService.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "shop/vip/UIVipPopup.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "shop/window/IAPPopupsShowService.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"

namespace {
// Bases are built in the order written, so TestBalance is in place before the constructor of
// Customer plays the first frames, and it is taken down only after the game is gone.
class Boons : TestBalance, public Customer {
protected:
    static auto& Record(GameplayRewardType type) { return GameplayRewardsService::SharedDataOf(type); }
    static float Damage()
    {
        return DiNodeExternal::Get<PlayerRoot>()
            ->Require<GameplayAttributes>()
            .Find(Attribute::ExtractionDamage)
            ->value();
    }
    /// Whether this sound of the interface begins soon.
    bool IsHeard(std::string_view sound)
    {
        // A sound that still plays from an earlier event counts as well, so a test that asks for
        // the same one twice has to let it end in between.
        const auto& source = Scenes::RequireObject(sound).Require<AudioSource>();
        return game.RunUntil([&] { return source.IsPlaying(); }, 2);
    }
    static bool Stands(std::string_view object) { return Scenes::FindObject(object); }
    static bool ChestIsThere() { return Scenes::Require<GoldChestRV>().View().IsActive(); }

    /// As its step would.
    void Visit(std::string_view place)
    {
        // The search takes in inactive objects too, as a stand may be switched off until its quest
        // step comes. Switching it on here spares the test the whole quest line before it.
        SceneObject& object = Scenes::RequireObject(place, Scenes::Search::All);
        object.SetActive(true);
        StandAt(object.GetPosition().x, object.GetPosition().z - 2);
    }
    /// As the publisher may have it; in the game's own tables it never does.
    void LetBuilderPackOpenByItself()
    {
        auto& config = Assets::Require<CraftPackSequenceConfig>("Craft Sequence");
        config.EnableFirstTimer = config.EnableLoopTimer = true;
    }
    void Buy(std::string_view button)
    {
        Press(button);
        Press("Confirm");
    }
    void OpenOffers()
    {
        UI_IAP_Shop::Find()->Show();
        game.Run(0.3);
        UI_IAP_Shop::Find()->SetScrollVerticalPosition(0.3f);
        game.Run(0.1);
    }
};
}

// ---- The quest line

TEST_F(Boons, EachComesWithItsStep)
{
    // Gifts and steps are matched by their index, so both lists need the same length and order.
    // The assertion stops the test before the loop could read past the end of the gifts.
    const auto& gifts = Assets::Require<QuestsGemsConfig>("Quests Gems Config").QuestsData;
    const auto& steps = Scenes::Require<ValidatorsSequence>().validators();
    ASSERT_EQ(gifts.size(), steps.size());
    for (std::size_t i = 0; i < steps.size(); ++i) EXPECT_EQ(gifts[i].QuestName, steps[i]->Owner().name);

    struct Case {
        const char *step, *object;
        int gems;
    };
    // The gems are totals and not the gift of the single step: the chest's step adds none to the
    // 5, the next two bring 10 and then 15.
    const Case cases[] = {{"Better Pickaxe", "Super Pickaxe Stand", 5},
                          {"Wake The Tree", "Gold Chest", 5},
                          {"Buried Street", "Super Hoover Stand", 10},
                          {"Flamethrower", "Monowheel Stand", 15}};
    for (const auto& [step, object, gems] : cases) {
        EXPECT_FALSE(Stands(object) || Stands("Fuel Pallet(Clone)")) << step;
        SkipTo(step);
        EXPECT_TRUE(Stands(object)) << step;
        EXPECT_EQ(Gems(), gems) << step;
    }
    EXPECT_TRUE(Stands("Fuel Pallet(Clone)"));
    game.Restart();
    game.Run(1);
    const std::string_view hoover = "Super Hoover Stand";
    for (const Case& passed : cases) EXPECT_EQ(Stands(passed.object), passed.object != hoover) << passed.object;
    EXPECT_TRUE(Stands("Fuel Pallet(Clone)"));
    // Steps already passed must not pay again at the next start.
    EXPECT_EQ(Gems(), 15);

    SkipTo("Harrowton");
    for (const bool hasSand : {true, false}) {
        if (!hasSand) Place("Deep Sand/Sand").Require<SandPlaneGameplay>().ForceClean();
        // The second start shows that the answer comes from what was saved and not just from the
        // scene as it stood when the sand was cleaned.
        for (int start = 0; start < 2; ++start, game.Restart()) {
            game.Run(1);
            EXPECT_EQ(Stands(hoover), hasSand) << "it is there while there is something to dig";
        }
    }
}

// ---- Stands

TEST_F(Boons, TheGoldenPickaxeLastsSixtyRealSecondsAndItsStandComesBack)
{
    Visit("Super Pickaxe Stand");
    // At half speed a timer that followed the game's time would need 120 real seconds. The tool is
    // still there after 18 + 41 = 59 and gone after 60.2, so it counts real ones.
    Time::SetScale(0.5f);
    Press("Take");
    EXPECT_EQ(CountReported(R"("ad","ad_rewarded_super_pickaxe")"), 1);
    EXPECT_EQ(Damage(), 20);
    game.Run(18);
    EXPECT_TRUE(Reads("00:41") && !Reads("lvl 1")) << "in the tool row, in place of his own";
    game.Run(41);
    EXPECT_EQ(Carried("Super Pickaxe"), 1);
    game.Run(1.2);
    EXPECT_EQ(Carried("Super Pickaxe"), 0);
    EXPECT_TRUE(Reads("4m:59s") && Reads("lvl 1"));

    Time::SetScale(1);
    LetPass(295);
    EXPECT_FALSE(Shown<Button>("Take"));
    game.Run(6);
    EXPECT_TRUE(Shown<Button>("Take"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Boons, AStandLendsItsToolForAsLongWhenAnotherOneIsGone)
{
    SkipTo("Better Pickaxe");
    auto& second = game.Add(R"({ "name": "Second Stand", "template": "Super Pickaxe Stand", "position": [0, 0, -30] })")
                       .Require<EquipRV>();
    // Stands of one kind share one record. With the first destroyed, the second has to fill in the
    // full 60 seconds by itself.
    Scenes::RequireObject("Super Pickaxe Stand").DestroyNow();
    second.Hide();
    second.Show();
    game.Run(1);
    EXPECT_TRUE(second.Owner().IsActive()) << "who shows it again at once sees it";
    Visit("Second Stand");
    Press("Take");
    EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxe).AbilityTime, 60, 1);
}

TEST_F(Boons, AStandOnATripLendsItsToolToo)
{
    // The copy goes into the template before the level is opened, so that the level is built with
    // a stand in it.
    Templates::Require("Super Hoover Stand").Copy(&Templates::Require("Ranch Grove")).name = "Stand Of The Trip";
    OpenLevel(game, "Loneranch", "0");
    game.Run(8);
    Visit("Stand Of The Trip");
    Press("Take");
    EXPECT_EQ(Carried("Super Hoover"), 1);
    // The scene and the player in it are built anew while the record still says that the tool is
    // in use, so it has to be handed to him again.
    SceneLoadUtility::RestartScene();
    game.Run(8);
    EXPECT_TRUE(Record(GameplayRewardType::SuperHoover).IsUse());
    EXPECT_EQ(Carried("Super Hoover"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Boons, ALentToolRunsOnWhileTheGameIsClosed)
{
    Visit("Super Pickaxe Stand");
    Press("Take");
    game.Run(9.5);
    ReopenAfter(30);
    // 60 less 9.5 played and 30 away leaves about 20.
    EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxe).AbilityTime, 20, 0.6);
    constexpr double withoutBattery = 1e9; // the clock falls back by that, and is set again
    // A clock that falls back must neither lengthen the loan nor end it, and the great leap
    // forward that follows must not be taken for time away. The 20 seconds stay, apart from the
    // moments the starts themselves take.
    ReopenAfter(-withoutBattery);
    ReopenAfter(withoutBattery);
    EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxe).AbilityTime, 20, 1.5);
    EXPECT_EQ(Carried("Super Pickaxe"), 1);
    ReopenAfter(300);
    game.Run(0.3);
    EXPECT_EQ(Carried("Super Pickaxe"), 0);
}

TEST_F(Boons, TheWaitForTheNextLentToolBeginsWhenTheLastOneIsOverAlsoWhileTheGameIsClosed)
{
    SkipTo("Better Pickaxe");
    // Of 160 seconds away the tool uses up its 60 and the wait of 300 gets the other 100, so 200
    // are left. A wait counted from the return would still show 300, and one counted from the
    // taking only 140. After a day both are over.
    for (const auto& [away, isThere] : {std::pair{160, false}, {86400, true}}) {
        Visit("Super Pickaxe Stand");
        Press("Take");
        ReopenAfter(away);
        Visit("Super Pickaxe Stand");
        EXPECT_EQ(Shown<Button>("Take") != nullptr, isThere) << away;
        if (isThere) continue;
        EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxe).Cooldown(), 300 - 100, 3);
        // Ends the wait of the first round, as the second has to be able to take the tool again.
        LetPass(200);
    }
}

TEST_F(Boons, WhoClosesTheGameAsHeBendsDownForHisToolHasIt)
{
    Visit("Super Pickaxe Stand");
    auto& stand = Scenes::RequireObject("Super Pickaxe Stand").Require<EquipRV>();
    ContentReader().ReadMembers(stand.GetType(), &stand, Json::Parse(R"({ "_playPlayerPickupAnimation": true })"));
    Press("Take");
    // The input is off while he bends down, which proves that the game is closed in the middle of
    // the animation. The tool must therefore be his before the animation ends.
    EXPECT_FALSE(User::GetInput().IsOn());
    ReopenAfter(0);
    EXPECT_EQ(Carried("Super Pickaxe"), 1);
}

TEST_F(Boons, ARideThatEndsACooldownOutlastsARestart)
{
    Record(GameplayRewardType::Monowheel).RunCooldown(300, false);
    auto& tools = DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>();
    // What the number means depends on the tool: 600 are seconds for the Monowheel, of which 500
    // are left after 100 away, while 3 is a level for the Pickaxe and raises the damage to 5. A
    // Plank is no tool and is refused.
    EXPECT_TRUE(tools.TryEquip("Monowheel", 600, "mail"));
    EXPECT_TRUE(tools.TryEquip("Pickaxe", 3, "mail"));
    EXPECT_FALSE(tools.TryEquip("Plank", 1, "mail"));
    EXPECT_EQ(Damage(), 5);
    ReopenAfter(100);
    EXPECT_NEAR(Record(GameplayRewardType::Monowheel).AbilityTime, 500, 0.6);
}

TEST_F(Boons, AStepThatAsksForAToolPassesAsALetterBringsIt)
{
    constexpr int bestTier = 9;
    const std::pair<const char*, const char*> steps[] = {
        {"Better Pickaxe", "Pickaxe"}, {"Vacuum Gun", "Hoover"}, {"Flamethrower", "Flamethrower"}};
    for (const auto& [step, tool] : steps) {
        SkipTo(step);
        const auto& line = Scenes::Require<ValidatorsSequence>();
        const auto& conditions = line.validators()[line.CurrentID()]->conditionArray();
        const Condition& isOwned = *conditions.GetConditions<Condition>().front();
        EXPECT_FALSE(isOwned.IsDone()) << step;
        DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip(tool, bestTier, "mail");
        // No frame runs between the letter and this question, so the condition has to look at the
        // tools he owns now and cannot rely on a later update.
        EXPECT_TRUE(isOwned.IsDone()) << step;
    }
}

TEST_F(Boons, ThePriceOfALevelThatALetterBringsGivesWayToThatOfTheNextTask)
{
    constexpr int askedFor = 3;
    SkipTo("Scrapyard");
    game.Run(3);
    const std::vector<std::string> before = ShownTexts(RequireShown<Element>("Items").Owner());
    DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip("Pickaxe", askedFor, "mail");
    game.Run(1);
    const std::vector<std::string> after = ShownTexts(RequireShown<Element>("Items").Owner());
    EXPECT_NE(after, before);
    // After the start the price is worked out from the save alone and must again be that of the
    // next task, not the one the letter has settled.
    game.Restart();
    game.Run(3);
    EXPECT_EQ(ShownTexts(RequireShown<Element>("Items").Owner()), after);
}

TEST_F(Boons, ABoughtToolComesBackWhenOnlyAWrongClockHasEndedIt)
{
    constexpr double day = 24 * 3600;
    DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip("SuperPickaxe 3 days", 1, "mail");
    // Each entry moves the clock on from the one before, and the purchase ends on day 3. Day 21 is
    // past it; 20 back is day 1 with 2 days left, so the tool returns; day 2 leaves one; day 3.5
    // ends it for good, and a minute later it is still over.
    const std::tuple<double, int, double> starts[] = {
        {21 * day, 0, 0}, {-20 * day, 1, 2 * day}, {1 * day, 1, 1 * day}, {1.5 * day, 0, 0}, {60, 0, 0}};
    for (const auto& [later, count, left] : starts) {
        ReopenAfter(later);
        game.Run(0.3);
        EXPECT_EQ(Carried("Super Pickaxe Iap"), count) << later;
        EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxeIap).AbilityTime, left, 10) << later;
        EXPECT_EQ(Damage(), count > 0 ? 20 : 2.5f) << later;
    }
}

TEST(RewardCooldown, IsWrittenInItsLargestUnits)
{
    // Parts of a second count as a whole one, so a wait that still runs never reads 0s. Zeros at
    // the end are dropped, as in 2m for 120, but one in the middle stays, as in 1h:0m:5s for 3605.
    // Hours follow days after a space: 90000 is 86400 + 3600.
    const std::pair<float, const char*> cases[] = {{0.4f, "1s"},       {120, "2m"},        {3600, "1h"},
                                                   {3605, "1h:0m:5s"}, {3725, "1h:2m:5s"}, {86400, "1d"},
                                                   {90000, "1d 1h"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(UIGameplayRewardCooldownTimer::FormatCooldown(seconds), text);
}

// ---- The gold chest

TEST_F(Boons, TheChestSpraysItsCapsInARing)
{
    Shopper::Inventory()->GetSlot<EquipmentItemSlot>(std::string_view("Pickaxe"))->UpTierLevel();
    Visit("Gold Chest");
    EXPECT_TRUE(Reads("+40"));
    Tap("Take");
    std::vector<int> amounts;
    std::vector<double> moments;
    std::vector<Ref<PickUpResource>> seen;
    game.RunUntil(
        [&] {
            // Looks at the living pickups in every frame and remembers those it has seen, as one
            // that lies there for several frames would otherwise be counted again. The 40 caps
            // come as 30 single ones and a last one worth 10, which makes 31.
            for (const auto& pickup : DiNodeExternal::Get<AlivePickablesCollection>()->AliveResources())
                if (pickup->resourceType()->name == "Cap" && std::ranges::count(seen, pickup) == 0) {
                    seen.push_back(pickup);
                    amounts.push_back(pickup->resourceAmount());
                    moments.push_back(Time::Real());
                }
            return amounts.size() == 31;
        },
        2);
    ASSERT_EQ(amounts.size(), 31u);
    EXPECT_EQ(std::ranges::count(amounts, 1), 30);
    EXPECT_EQ(amounts.back(), 10);
    EXPECT_NEAR(moments.back() - moments.front(), 0.6, 0.05);
    EXPECT_EQ(CountReported(R"("ad",)"), 1);
    game.Run(4);
    EXPECT_FALSE(ChestIsThere());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Boons, WhoLeavesWhileTheChestSpraysHasAllItsCaps)
{
    Shopper::Inventory()->GetSlot<EquipmentItemSlot>(std::string_view("Pickaxe"))->UpTierLevel();
    Visit("Gold Chest");
    Press("Take");
    // The game ends while the caps are still on their way, so the wallet must not depend on his
    // picking them up.
    game.Restart();
    EXPECT_EQ(Caps(), 40);
}

TEST_F(Boons, AChestThatWasLeftComesAgainOnlyAfterTenMinutes)
{
    Visit("Gold Chest");
    // Seeing the chest and leaving is enough to start its wait, though he never took it. 10
    // seconds are too few; 600 more bring it back.
    for (const auto& [away, isThere] : {std::pair{10, false}, {600, true}}) {
        ReopenAfter(away);
        Visit("Gold Chest");
        EXPECT_EQ(ChestIsThere(), isThere);
    }
}

TEST_F(Boons, WhoseClockIsPutRightWaitsNoLongerThanAnyoneElse)
{
    constexpr double week = 7 * 24 * 3600;
    auto& videos = *VideoCountGroupService::FindGroup(VideoCountGroupService::GroupType::SkipTime);
    auto& chest = *DiNodeExternal::Get<GoldChestSpawnService>();
    auto& energy = Assets::Require<ExpeditionEnergy>("Expedition Energy");
    const auto look = [&] {
        energy.RecalculateEnergy();
        return std::array{!videos.IsTimerRunning(), chest.IsReady(),
                          !Record(GameplayRewardType::SuperPickaxe).IsCooldown, energy.IsFull()};
    };
    for (const bool looksAtOnce : {true, false}) {
        LetPass(week);
        videos.StartRestoreTimer();
        chest.RunCooldown(600);
        Record(GameplayRewardType::SuperPickaxe).RunCooldown(300, false);
        energy.SpendEnergy(1);
        // The four waits were begun with the clock a week ahead. Now that it is right, their
        // starts lie in the future, and a plain difference of times would keep him waiting a week
        // and more.
        LetPass(-week);
        // In the second round nobody asks until the hour is over, so putting the waits right must
        // not depend on this test having looked in between.
        if (looksAtOnce) {
            EXPECT_EQ(look(), (std::array{false, false, false, false}));
        }
        LetPass(3601);
        EXPECT_EQ(look(), (std::array{true, true, true, true})) << looksAtOnce;
    }
}

// ---- Packs

TEST_F(Boons, TheGoldPackTakesOverTheTimeOfTheLentPickaxe)
{
    SkipTo("Sawmill");
    const int gifts = Gems();
    for (const int quest : {15, 16}) {
        CompleteQuest(quest);
        EXPECT_EQ(bool(DiNodeExternal::Get<GoldPacksController>()->GetActualPack(GameplayRewardType::SuperPickaxeIap)),
                  quest == 16);
    }
    Visit("Super Pickaxe Stand");
    Press("Take");
    OpenOffers();
    EXPECT_EQ(ShownTexts(ShownButton("Buy Gold Pack").Owner()),
              std::vector{Store::Get().FindProduct("GoldPickaxe3d")->price});
    Press("Buy Gold Pack");
    // Waits until the lent pickaxe has almost exactly 40 seconds left, as these are added to the
    // bought time: 3 days are 259200 seconds, and with the 40 that makes 259240.
    game.RunUntil([] { return Record(GameplayRewardType::SuperPickaxe).AbilityTime < 40.06; });
    Tap("Confirm");
    EXPECT_TRUE(IsHeard("ClaimSound"));
    game.Run(0.5);

    EXPECT_NEAR(Record(GameplayRewardType::SuperPickaxeIap).AbilityTime, 259240 - 0.5, 0.2)
        << "less the moment since the press";
    EXPECT_EQ(std::pair(gifts, Gems()), std::pair(5, 55)) << "a step has given five";
    EXPECT_EQ(std::pair(Carried("Super Pickaxe"), Carried("Super Pickaxe Iap")), std::pair(0, 1));
    EXPECT_EQ(Damage(), 20);
    game.Run(1.5);
    EXPECT_FALSE(Shown<Button>("Buy Gold Pack"));
    EXPECT_TRUE(Stands("Running"));
    Press("Close");
    // Longer than the 40 seconds that were taken over, so a lent pickaxe still running on its own
    // would end here and bring back its stand or a cooldown.
    game.Run(45);
    EXPECT_TRUE(Reads("lvl 1")) << "his own has to be seen in all those days";
    EXPECT_FALSE(Shown<Button>("Take") || Scenes::FindComponent<UIGameplayRewardCooldownTimer>());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Boons, APaidPackComesAlsoWhenItsRecordIsLost)
{
    CompleteQuest(16);
    LocalStore::Get().purchases = LocalStore::Purchases::GoOn;
    OpenOffers();
    Press("Buy Gold Pack");
    game.KillAndRestart();
    // Only the first of these was ever pressed, and the game was killed before it was paid. The
    // store names just the product, so the right pack has to be found from that alone.
    for (const char* product : {"GoldPickaxe3d", "CraftPackTier1", "ContextualGasCan"})
        LocalStore::Get().Confirm(product);
    game.Run(0.1);
    // Killed a tenth of a second after the payments, so the goods have to be in the save by then.
    game.KillAndRestart();
    for (const auto& [item, count] :
         {std::pair{"Super Pickaxe Iap", 1}, {"Plank", 100}, {"Screw", 60}, {"Gas Can", 5}, {"Cap", 100}})
        EXPECT_EQ(Carried(item), count) << item;
    EXPECT_EQ(Gems(), 70);
}

TEST_F(Boons, EachPackCanHoldVipTimeAndAGoldenTool)
{
    constexpr int day = 24 * 3600;
    int bought = 0;
    for (const char* name : {"Gold Pickaxe Pack", "Builder Pack", "Fuel Pack"}) {
        auto& pack = Assets::Require<PackConfig>(name);
        pack.Import(TableDataRow(name, {{"VIP1day", "1"}, {"SuperHoover 3 days", "1"}}));
        LocalStore::Get().Confirm(pack.ProductId());
        // Times add up over the packs: after the second one there are 2 days of VIP and 6 of the
        // tool. Neither goes into the bag as an item, which the last check makes sure of.
        ++bought;
        game.Run(0.1);
        EXPECT_NEAR(DiNodeExternal::Get<VipCustomTimerService>()->SecondsLeft(), bought * day, 5) << name;
        EXPECT_NEAR(Record(GameplayRewardType::SuperHooverIap).AbilityTime, bought * 3 * day, 5) << name;
    }
    EXPECT_EQ(Carried("VIP1day") + Carried("SuperHoover 3 days"), 0);
}

TEST_F(Boons, WhoLeftTheStoresSheetGetsThePackForWhichHePaysLater)
{
    const auto change = [](Asset& asset, const char* members) {
        ContentReader().ReadMembers(asset.GetType(), &asset, Json::Parse(members));
    };
    const auto beginToBuy = [&](const char* pack) {
        // Gives both packs the same product, so that the payment alone cannot tell them apart and
        // the choice saved last has to decide. It is done for each purchase, as the restart
        // between them may read the assets afresh.
        change(Assets::Require<PackConfig>("Fuel Pack"), R"({ "_purchaseType": "CraftPackTier1" })");
        change(Assets::Require<PackSequence>("Craft Sequence"), R"({ "_configs": ["Builder Pack", "Fuel Pack"] })");
        DiNodeExternal::Get<CraftPackService>()->SavePackForPurchase("", &Assets::Require<PackConfig>(pack));
    };
    beginToBuy("Builder Pack");
    game.Restart();
    beginToBuy("Fuel Pack");
    LocalStore::Get().Confirm("CraftPackTier1");
    game.Run(0.1);
    EXPECT_EQ(std::pair(Carried("Gas Can"), Carried("Screw")), std::pair(5, 0));
}

TEST_F(Boons, TheFuelPackIsGoneForAnHourAfterTwoPurchasesWhetherHePlaysOrIsAway)
{
    CompleteQuest(32);
    EXPECT_FALSE(Stands("Fuel Pallet(Clone)"));
    CompleteQuest(33);
    EXPECT_EQ(Scenes::RequireObject("Fuel Pallet(Clone)").GetPosition(), (Vector3{11, 0, 18.5f}));
    int purchases = 0;
    for (const bool isAway : {false, true}) {
        StandAt(11, 20);
        while (Stands("Fuel Pallet(Clone)")) {
            Buy("Buy Pack");
            ++purchases;
            EXPECT_EQ(std::pair(Carried("Gas Can"), Caps()), std::pair(5 * purchases, 100 * purchases));
            game.Run(3.2);
        }
        EXPECT_EQ(purchases, isAway ? 4 : 2);
        EXPECT_EQ(game.CountProblems(), 0);

        game.engine->SetFocus(!isAway);
        // One frame as long as the absence. With the 3.2 seconds since the last purchase it makes
        // 3598.2; one second later the hour is not yet full, and after two more it is. The round
        // without focus has to come to the same result as the one he plays.
        game.RunFrame(3595);
        game.engine->SetFocus(true);
        game.Run(1);
        EXPECT_FALSE(Stands("Fuel Pallet(Clone)"));
        game.Run(2);
        EXPECT_TRUE(Stands("Fuel Pallet(Clone)"));
    }
}

TEST_F(Boons, AnOfferInTheWorldIsHeardWhenItOpensAndCloses)
{
    CompleteQuest(17);
    CompleteQuest(33);
    for (const auto& [x, z] : {std::pair{11.f, 20.f}, {7.f, -16.5f}}) {
        // The player is set down directly, since StandAt would run 1.5 seconds and the sound could
        // be over before anyone listens.
        PlayerRoot::Find()->SetPosition({x, 0, z});
        EXPECT_TRUE(IsHeard("DynPopupAppearSound")) << x;
        game.Run(1);
        PlayerRoot::Find()->SetPosition({0, 0, -30});
        EXPECT_TRUE(IsHeard("DynPopupDisappearSound")) << x;
        game.Run(2);
        // From one far place to another nothing closes, so nothing may be heard. The 2 seconds
        // before let the last sound die away.
        PlayerRoot::Find()->SetPosition({0, 0, -31});
        EXPECT_FALSE(IsHeard("DynPopupDisappearSound")) << x;
    }
}

TEST_F(Boons, APackThatShowsItselfIsSeenWheneverItIsSwitchedOn)
{
    SceneObject& crate = game.Add(R"({ "template": "Builder Crate", "position": [3, 0, -30], "set": {
        "Crate:CraftPackInteract": { "_enable": false }, "Crate/Show/Pack:SceneObject": { "active": true },
        "Crate/Show/Pack:UICraftPack": { "_hideOnAwake": true, "_showOnEnable": true } } })");
    auto& pack = crate.RequireChild("Crate/Show/Pack").Require<UICraftPack>();
    StandAt(0, -30);
    EXPECT_FALSE(Shown<Button>("Buy Pack")) << "its crate is not there yet";
    CompleteQuest(17);
    for (int visit = 0; visit < 2; ++visit) {
        game.Run(1);
        EXPECT_TRUE(Shown<Button>("Buy Pack"));
        pack.Hide();
        game.Run(1);
        EXPECT_FALSE(Shown<Button>("Buy Pack"));
        // The first round sees the pack that showed itself when its crate came; this call is what
        // the second round has to find.
        pack.Show();
    }
}

TEST_F(Boons, TheBuilderPackStandsFromQuest17AndOpensByItselfFromTheNextStartOn)
{
    const auto isOpen = [] { return UIManager::GetModule<UICraftPackPopup>()->IsShowed(); };
    CompleteQuest(17);
    StandAt(7, -16.5f);
    Buy("Buy Pack");
    EXPECT_EQ(Carried("Screw"), 60);
    LetPass(700);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(game.CountProblems(), 0);

    ReopenAfter(0);
    LetBuilderPackOpenByItself();
    StandAt(0, -30);
    // The first showing is due 600 seconds after the start: not at 590, and at 600 the open shop
    // holds it back. Being due and being shown are two things, and the later ones wait for more
    // than the clock.
    LetPass(590);
    EXPECT_FALSE(isOpen());
    UI_IAP_Shop::Find()->Show();
    LetPass(10);
    EXPECT_FALSE(isOpen()) << "it waits until he has left the shop";
    UI_IAP_Shop::Find()->Hide();
    game.Run(1);
    Press("Close");
    LetPass(1800);
    EXPECT_FALSE(isOpen()) << "the next showing waits for the crate";
    StandAt(3, -19.5f);
    EXPECT_TRUE(isOpen());
    Press("Close");

    // Makes the next showing due before he travels, so that it can only be his coming home that
    // delays it.
    LetPass(1800);
    OpenLevel(game, "Loneranch", "0");
    SceneLoadUtility::LoadScene("World_2");
    game.Run(1.5);
    EXPECT_FALSE(isOpen()) << "he has just come home";
    game.Run(1);
    EXPECT_TRUE(isOpen());
}

TEST_F(Boons, AQuestThatOpensTheBuilderPackWaitsForHisWindowAndOpensItOnce)
{
    const auto isOpen = [] { return UIManager::GetModule<UICraftPackPopup>()->IsShowed(); };
    UI_IAP_Shop::Find()->Show();
    // Asked for while the shop is open, the showing has to be kept and not dropped. Once shown it
    // is used up, which the last two seconds check.
    DiNodeExternal::Get<IAPPopupsShowService>()->ForceShowStarterPackPopup(1);
    game.Run(4);
    EXPECT_FALSE(isOpen());
    UI_IAP_Shop::Find()->Hide();
    game.Run(1.5);
    EXPECT_TRUE(isOpen());
    Press("Close");
    game.Run(2);
    EXPECT_FALSE(isOpen());
}

TEST_F(Boons, NoOfferComesBetweenAWindowAndTheNextOrOverAHint)
{
    const auto isPackOpen = [] { return UIManager::GetModule<UICraftPackPopup>()->IsShowed(); };
    const auto isVipOpen = [] { return UIManager::GetModule<UIVipPopup>("Vip Popup")->IsShowed(); };
    const auto waitFor = [&](const char* what, const std::function<bool()>& isThere) {
        // An offer that slips in ends the waiting just as the awaited window does, so the next
        // line catches it even if it would be gone again later.
        EXPECT_TRUE(game.RunUntil([&] { return isThere() || isPackOpen() || isVipOpen(); }, 5)) << what;
        EXPECT_FALSE(isPackOpen() || isVipOpen()) << what;
    };
    CompleteQuest(17);
    ReopenAfter(0);
    LetBuilderPackOpenByItself();
    StandAt(0, -30);

    Press("Menu");
    LetPass(600); // now the builder pack is due
    // From here on both offers are due, and every step below is a gap through which one of them
    // could come.
    DiNodeExternal::Get<IAPPopupsShowService>()->ForceShowVipPopup();
    game.Run(0.8);
    Tap("Mail");
    waitFor("mail", [] { return Scenes::FindComponent<UIMailbox>(); });

    InventoryCollection price;
    price.Add(Item("Plank"), 5);
    auto& list = *UIManager::GetModule<UIGetResourcesSlotsPopup>();
    const auto& one = *UIManager::GetModule<UIGetResourcePopup>();
    list.Show(price, {});
    Scenes::Require<UIMailbox>().Hide();
    game.Run(0.8);
    list.Owner().RequireInChildren<GetResourceSlot>().SelectResource();
    waitFor("one resource", [&] { return one.IsShowed(); });
    game.Run(0.8);
    Tap("Close");
    waitFor("the list", [&] { return list.IsShowed(); });

    CameraStaticService::ShowTutorCamera(&Place("Radio Tower"));
    list.Hide();
    // The film is taken while the hint still runs, so that no free moment lies between the two for
    // an offer to use.
    auto film = CameraCutaway::Take({.wayOut = true}); // it begins soon
    waitFor("a hint", [] { return !CameraStaticService::IsRunning(); });
    game.Run(1);
    EXPECT_FALSE(isPackOpen() || isVipOpen()) << "a film";
    // Letting go of the film ends the last hindrance, and the builder pack opens in the very next
    // frame. The VIP window has to wait for its turn.
    film.reset();
    game.RunFrame();
    EXPECT_TRUE(isPackOpen() && !isVipOpen());
    game.Run(1.5);
    Press("Close");
    game.Run(1.5);
    EXPECT_FALSE(isVipOpen()) << "he may be about to press something behind it";
    game.Run(0.5);
    EXPECT_TRUE(isVipOpen()) << "one after the other";
}

TEST_F(Boons, SequencesReadWhatTheyWriteAndRefuseHalfARow)
{
    for (const char* name : {"Gold Sequence", "Craft Sequence", "Contextual Sequence"}) {
        auto& sequence = Assets::Require<PackSequence>(name);
        const auto write = [&] {
            TableData table;
            table.InsertRow(sequence.Export(), InsertType::AddOnly);
            return table.ExportJSON();
        };
        const std::string before = write();
        sequence.Import(sequence.Export());
        // The first cell is sound and the second is not. Had the row been taken over cell by cell,
        // the sequence would be left disabled by a row that was refused.
        EXPECT_ANY_THROW(MoravixTableImporter::ImportWhole(
            sequence, TableDataRow(name, {{"Enable", "False"}, {sequence.GetConfigByIndex(0)->name, "True|3"}})));
        EXPECT_EQ(write(), before);
    }
    auto& sequence = Assets::Require<CraftPackSequenceConfig>("Craft Sequence");
    // This row names none of the packs. It is accepted, yet a sequence without packs turns itself
    // off.
    sequence.Import(TableDataRow(sequence.name, {{"Force Popup At Quest ID", "True/17"}}));
    EXPECT_FALSE(sequence.Enable) << "it offers no pack any more";
}
