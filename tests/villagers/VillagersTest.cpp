/*
 * Plays stretches of village life in the real valley: rescue, housing, thirst, meals, illness and
 * healing. A test brings or adds the places and people it needs, sets a phase or need directly,
 * and runs the game until a state is reached or the time is up. Restarts between the steps show
 * what the save holds and what the time away has brought. ASSERT guards the steps that later lines
 * build on, while EXPECT lets the test go on.
 */
#include "buildings/water/WaterCollector.hpp"
#include "buildings/work_places/BuildingAnimations.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Json.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/Price.hpp"
#include "support/Reports.hpp"
#include "support/TestBalance.hpp"
#include "villagers/Village.hpp"
#include "villagers/WorkPlaces.hpp"
#include "villagers/needs/ActivateFromTimerModule.hpp"
#include "villagers/needs/ActivateFromTimerModuleConfig.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/needs/VillagersStateService.hpp"
#include "villagers/sickbay/SickbayConfig.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/VillageManager.hpp"
#include "villagers/walking/AgentsQueue.hpp"

namespace {

using Phase = VillagerState::ActionType;

// TestBalance stands first among the bases, so it is set up before the Game inside Village and
// taken down after it.
class Villagers : TestBalance, public Village {
protected:
    static VillagerState& State(std::string_view name) { return Get<VillagerState>(name); }
    static VillageManager& Manager() { return *DiNodeExternal::Get<VillageManager>(); }
    static Ref<SmartActionObject> SpotOf(std::string_view name)
    {
        return Get<CharacterSmartActionSystem>(name).ClaimedObject();
    }
    // A spot is claimed while he is still on his way, so the claim alone does not mean that he is
    // at work. Comparing first also keeps IsRunning from being asked when he has no spot.
    static bool IsBusyAt(std::string_view name, std::string_view spot)
    {
        return SpotOf(name) == &Get<SmartActionObject>(spot) && SpotOf(name)->IsRunning();
    }
    static bool IsShown(std::string_view text) { return std::ranges::count(ShownTexts(), text) > 0; }
    /// In the bubble over his head: Feels("Tom", "No Water").
    bool Feels(std::string_view name, const std::string& feeling, double seconds = 30)
    {
        // Returns at the first check that shows the feeling, but an expected absence plays out the
        // whole time: EXPECT_FALSE with 15 runs 15 seconds.
        const auto isShown = [&] {
            const auto* const icon = Shown<Image>("Icon", Find(name));
            return icon && icon->GetSprite()->name == "Feeling " + feeling;
        };
        return game.RunUntil(isShown, seconds);
    }

    void OpenWays()
    {
        // The scene starts each run with its own ways, so these have to be opened again after a
        // restart.
        Keep([] {
            Find("Footbridge Graphic").SetActive(true);
            Find("Barricade").SetActive(false);
            Find("Grove Gate").SetActive(false);
        });
    }
    void AddCanteen()
    {
        Add(Canteen());
        // Kept after the canteen itself, so that a restart has added the factory again before its
        // crafting is started.
        Keep([] { Get<ResourcesFactory>("Canteen").RunCrafting(); });
        game.Run(0.6);
    }
    void BringTomHome()
    {
        Bring({"Tom"});
        // Not kept: after a restart he is switched on again by Bring, but his place and phase have
        // to come from the save.
        Live("Tom", {0, 0, -2});
    }
};

}

// The restarts fall during the cutting, on the way home, after he has settled, and with 100
// seconds away.
TEST_F(Villagers, TomIsCutFreeAndLedHomeWithARestartAtEachMoment)
{
    Newcomer newcomer(game);
    OpenWays();
    Keep([] { Scenes::RequireObject("Villagers").RequireChild("Counter").SetActive(true); });
    Bring({"Dorm A", "Tents", "Toms Cage", "Tom"});
    Build("Dorm A/Panel");
    EXPECT_TRUE(Shown<Text>("0", Scenes::RequireObject("Villagers")));

    GivePriceOf(Find("Toms Cage"));
    newcomer.WalkTo({-34, 0, -36}, 0.4f);
    EXPECT_TRUE(Feels("Tom", "Help"));
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Open") != nullptr; }, 3));
    game.Run(0.6);
    Tap("Open");
    game.Run(1.5);
    Restart(); // in the middle of the cutting
    EXPECT_FALSE(Get<BreakableLattice>("Toms Cage").IsDone());
    // The screws are spent although the cage is not yet open. Coming near again has to free him
    // without a second payment.
    EXPECT_EQ(Newcomer::Carried(*Item("Screw")), 0);

    newcomer.WalkTo({-34, 0, -36}, 0.4f);
    ASSERT_TRUE(game.RunUntil([] { return State("Tom").Action() == Phase::FollowPlayer; }, 8));
    const auto meets = [] { return Distance(Find("Tom").GetPosition(), Newcomer::Position()) < 0.45f; };
    EXPECT_FALSE(game.RunUntil(meets, 2.5)) << "he comes out past the player, not through him";
    newcomer.WalkTo({-10, 0, -24}, 1);
    EXPECT_EQ(CountReported(R"("npc_rescued")"), 1);

    game.Run(2);
    SceneObject& tom = Find("Tom");
    // Turns him to face the wrong way and then gives him only 0.3 seconds in long frames of 0.1.
    // If turning went by frames instead of by time, much of the turn would be left for the normal
    // second that follows, and the angle would exceed 30.
    tom.SetRotation(tom.GetRotation() * Quaternion::AngleAxis(180, Vector3::up));
    game.frameLength = 0.1;
    game.Run(0.3);
    game.frameLength = Game::frame;
    const Quaternion soon = tom.GetRotation();
    game.Run(1);
    EXPECT_LT(Angle(soon, tom.GetRotation()), 30) << "he turns as quickly on a slow machine";

    const Vector3 place = Find("Tom").GetPosition();
    Restart();
    EXPECT_EQ(State("Tom").Action(), Phase::FollowPlayer);
    // The cage was approached at x = -34, so anything above -30 means he has come away from it.
    EXPECT_GT(Find("Tom").GetPosition().x, -30) << "he is not back in the cage";
    EXPECT_LT(Distance(Find("Tom").GetPosition(), place), 5) << "he is where he was";
    EXPECT_TRUE(Find("Village Entrance/Ring").IsActive());

    newcomer.WalkTo(Find("Village Entrance").GetPosition(), 1);
    ASSERT_TRUE(game.RunUntil([] { return Shown<Text>("1", Scenes::RequireObject("Villagers")); }));
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 1; }));
    EXPECT_EQ(Stored("Dorm A/Home/Caps"), 18);
    EXPECT_FALSE(Find("Village Entrance/Ring").IsActive());
    EXPECT_EQ(CountReported(R"("current_npc_count")"), 1);

    Restart();
    game.Run(11);
    EXPECT_EQ(State("Tom").Action(), Phase::Routine);
    // He brought 18 caps, and about 11 seconds have added 5, which is half a cap a second. The 100
    // seconds away below then add 50: 23 + 50 = 73.
    EXPECT_EQ(Stored("Dorm A/Home/Caps"), 23);
    EXPECT_TRUE(Shown<Text>("1", Scenes::RequireObject("Villagers")));
    EXPECT_EQ(CountReported(R"("npc_rescued")"), 0) << "only in the run in which he was freed";
    EXPECT_EQ(CountReported(R"("current_npc_count")"), 0) << "he has settled before";

    Restart(100);
    EXPECT_EQ(Stored("Dorm A/Home/Caps"), 73) << "the dorm earns while the game is closed";
}

TEST_F(Villagers, OttoIsDugOutAndCanBeLedAwayAfterARestart)
{
    // Kept, so that the rubble lies at the same place after the restart and the player's distances
    // below still hold.
    Keep([] { Find("Otto Rubble").SetPosition({0, 0, -30}); });
    Bring({"Otto Rubble"});
    Player().SetPosition({0, 0, -32});
    game.Run(2);
    EXPECT_EQ(State("Otto").Action(), Phase::NeedHelp);
    Build("Otto Rubble/Lever/Panel");
    ASSERT_TRUE(game.RunUntil([] { return Find("Otto Rubble/Rubble Spot").IsActive() == false; }, 5));
    // The player goes from 2 to 8 away from the rubble. Otto can then be led but does not follow
    // yet, and it is this moment that the restart has to preserve.
    Player().SetPosition({0, 0, -38});
    ASSERT_TRUE(game.RunUntil([] { return State("Otto").IsCanHelp(); }, 3));

    Restart();
    Player().SetPosition({0, 0, -32});
    EXPECT_TRUE(game.RunUntil([] { return State("Otto").Action() == Phase::FollowPlayer; }, 3));
}

TEST_F(Villagers, WithoutABedFinnStaysAndMovesInWhenThereIsOne)
{
    Bring({"Dorm A"});
    Build("Dorm A/Panel");
    // Ada is not counted in the village. She shares the phase of one who moves in, yet she must
    // neither miss a home nor use up the bed that Tom needs next.
    Add(R"({ "name": "Ada", "saveKey": "ada", "template": "Villager", "position": [0, 0, -2], "components": [ { "TemplateSaveKeysContainer": {} } ],
        "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_isCountInVillage": false, "_actionType": "SettleInVillage" } } })");
    EXPECT_FALSE(Feels("Ada", "No Home", 15));
    EXPECT_EQ(Manager().SettledVillagersCount(), 0) << "a guest takes no bed";
    BringTomHome();
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 1; }));
    // Tom has the one bed of the first level by now, so Finn finds none and goes over to his
    // routine without having settled.
    Bring({"Finn"});
    EXPECT_TRUE(Feels("Finn", "No Home", 1));
    ASSERT_TRUE(game.RunUntil([] { return State("Finn").Action() == Phase::Routine; }, 4));

    Player().SetPosition(Find("Dorm A/Home/Levels").GetPosition());
    game.Run(1.5);
    // The panel has to show the room for caps now and after the next level, read from the same
    // list that the pile uses.
    const std::vector<int>& room = Get<ResourcesCargo>("Dorm A/Home/Caps").Config()->LevelsList();
    EXPECT_TRUE(IsShown(std::to_string(room.at(0))) && IsShown(std::to_string(room.at(1)))) << "100 -> 200";

    Build("Dorm A/Home/Levels");
    int paid = 0;
    // Added before the wait, as Finn pays during it. Single caps are left out so that the dorm's
    // own earnings do not mix with his 18.
    Get<ResourcesCargo>("Dorm A/Home/Caps").onResourceAddedAmount.Add(game.engine.get(), [&](int caps) {
        if (caps > 1) paid += caps;
    });
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 2; }));
    EXPECT_NEAR(paid, 18, 1);

    Restart(); // both wake after their dorm
    EXPECT_EQ(Manager().SettledVillagersCount(), 2);
    EXPECT_EQ(Manager().Capacity(), 2);
}

TEST_F(Villagers, AnEmptyDormTakesInOneOfThreeWhoShareAnother)
{
    Bring({"Dorm A"});
    // The first purchase opens the dorm with one bed and each of the two levels adds another,
    // which makes room for three.
    for (const char* panel : {"Dorm A/Panel", "Dorm A/Home/Levels", "Dorm A/Home/Levels"}) {
        Build(panel);
        game.Run(1);
    }
    Bring({"Tom", "Finn", "Vera"});
    // Vera comes into the valley ill, and has to be well to move in with the others.
    State("Vera").SetSickState(false);
    for (const char* name : {"Tom", "Finn", "Vera"}) Live(name, {0, 0, -2});
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 3; }));

    Bring({"Dorm B"});
    // Writes into the loaded config itself, so that the dorm is finished while it has no bed.
    // Nobody may move in then, and the old number is put back below to see that the dorm notices
    // its bed later.
    int& beds = const_cast<int&>(Assets::Require<DormConfig>("Dorm B Config").Levels()[0].VillagersSlotsCount);
    const int usual = std::exchange(beds, 0);
    Build("Dorm B/Panel");
    game.Run(1);
    EXPECT_EQ(Get<Dorm>("Dorm B/Home").VillagersCount(), 0) << "it has no bed";
    beds = usual;
    // The dorm has to earn twice: once after its bed is there, and once more after being switched
    // off and on, which must not lose its villager.
    for (int times = 0; times < 2; ++times) {
        // The stored amount is captured when the lambda is made, so each round waits for new caps
        // and does not pass on those of the round before.
        const auto earns = [before = Stored("Dorm B/Home/Caps")] { return Stored("Dorm B/Home/Caps") > before; };
        EXPECT_TRUE(game.RunUntil(earns, 5));
        for (const bool isOn : {false, true}) Find("Dorm B").SetActive(isOn);
    }
    Restart();
    // The three are now spread as 2 and 1, and the restart must not send anyone back or count
    // anyone twice.
    EXPECT_EQ(Get<Dorm>("Dorm A/Home").VillagersCount(), 2);
    EXPECT_EQ(Get<Dorm>("Dorm B/Home").VillagersCount(), 1);
}

TEST_F(Villagers, ADormWhoseLevelComesWhileHeLooksElsewhereEarnsAsMuchAsThenFindsRoom)
{
    Bring({"Dorm A"});
    Build("Dorm A/Panel");
    BringTomHome();
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 1; }));
    // Buys a level and lets its whole building time pass in one frame of 1000 seconds without
    // focus. The level may arrive up to a second after the focus is back.
    const auto lookElsewhereUntilLevel = [&](int level) {
        Get<UpgradePanel>("Dorm A/Home/Levels").DebugBuy();
        game.engine->SetFocus(false);
        game.RunFrame(1000);
        game.engine->SetFocus(true);
        const auto hasLevel = [&] { return Get<UpgradePanel>("Dorm A/Home/Levels").CurrentLevel() == level; };
        ASSERT_TRUE(game.RunUntil(hasLevel, 1));
    };
    lookElsewhereUntilLevel(1);
    game.Run(1);
    // 1000 seconds at half a cap a second would give 500, more than fits. The pile has to be
    // filled up to the 200 of the new level and not stop at the 100 of the old one.
    EXPECT_EQ(Stored("Dorm A/Home/Caps"), 200);

    lookElsewhereUntilLevel(2);
    // This goes past Village::Restart, so the kept changes do not run and both have to be switched
    // on by hand below. The earnings must still reach the room of the second level, 400.
    game.KillAndRestart(); // before he is paid
    for (const char* name : {"Tom", "Dorm A"}) Find(name).SetActive(true);
    game.Run(1);
    EXPECT_EQ(Stored("Dorm A/Home/Caps"), 400);
}

TEST_F(Villagers, AThirstyTomPumpsDrinksAndPays)
{
    Add(WaterWorks());
    // Too little for him to drink at once, so he misses water and has to pump before he can drink.
    Fill("Tank", 5);
    BringTomHome();
    State("Tom").SetThirstState(true, true, 0);
    EXPECT_TRUE(Feels("Tom", "No Water", 1));
    ASSERT_TRUE(game.RunUntil([] { return IsBusyAt("Tom", "Handle"); }));
    // Whoever is at the handle must have left the queue, or he would hold a place in it while
    // working.
    EXPECT_FALSE(Get<AgentsQueue>("Collector/Queue").Contains(Get<NavigationAgent>("Tom")));
    ASSERT_TRUE(game.RunUntil([] { return Stored("Tank") == 25; }, 6));

    // The first drop below 25 is the moment he takes his water. What is left is noted at once,
    // before anyone pumps more.
    ASSERT_TRUE(game.RunUntil([] { return Stored("Tank") < 25; }));
    const int left = Stored("Tank");
    EXPECT_TRUE(Get<CharacterEquipment>("Tom").GetSlot(EquipmentItemType::RightHand));
    ASSERT_TRUE(game.RunUntil([] { return Stored("Drinks") == 9; }, 4));
    // His thirst was set to 0, so his level now equals what he took from the tank. The tolerance
    // covers the little he has lost since.
    EXPECT_NEAR(Need<ThirstData>("Tom").Level, 25 - left, 0.1);
    EXPECT_FALSE(Get<CharacterEquipment>("Tom").GetSlot(EquipmentItemType::RightHand));
    ASSERT_TRUE(game.RunUntil([] { return IsBusyAt("Tom", "Handle"); }, 5));

    Restart(10);
    EXPECT_TRUE(Get<WaterCollector>("Collector").HasPlumber());
    EXPECT_EQ(Stored("Tank"), left + 10) << "two batches of 5 while away";

    Get<ResourcesCargo>("Drinks").RemoveAllResources();
    // One less than the 9 he paid before, so his payment cannot fit whole. The pile has to stop at
    // 8 and he must still get through paying.
    Get<ResourcesCargo>("Drinks").SetMaxSpace(8);
    State("Tom").SetThirstState(true, true, 0);
    EXPECT_TRUE(game.RunUntil([] { return Stored("Drinks") == 8; })) << "no more find room";
}

TEST_F(Villagers, WhatIsPlacedAtItsSecondLevelHasTheRoomOfThat)
{
    // Replaces the empty UpgradableItem with one that has two levels of looks, so that a place
    // which starts above its first level has an entry for it.
    const auto withLooks = [](const std::string& place) {
        return StringUtilities::Replace(place, R"("UpgradableItem": {})", R"("UpgradableItem": {
            "_upgradeLevels": [ {}, {} ] })");
    };
    // The level is written in front of a known key. The text has to contain that key exactly as
    // given here, or the level would not get in.
    Add(StringUtilities::Replace(withLooks(WaterWorks()), R"("_pumpsParent")",
                                 R"("_currentLevel": 2, "_pumpsParent")"));
    Add(StringUtilities::Replace(withLooks(Canteen()), R"("_tools")", R"("_level": 1, "_tools")"));
    Keep([] { Get<ResourcesFactory>("Canteen").RunCrafting(); });
    game.Run(0.6);
    const auto getRooms = [] {
        std::vector<int> rooms;
        for (const char* pile : {"Tank", "Drinks", "Pantry", "Meals", "Till"})
            rooms.push_back(Get<ResourcesCargo>(pile).MaxSlotsCount());
        return rooms;
    };
    EXPECT_EQ(getRooms(), (std::vector{50, 100, 60, 20, 300}));
    // One purchase each raises the collector's piles from 50 to 100 and from 100 to 200, and the
    // canteen's from 60 to 90, 20 to 30 and 300 to 400.
    Build("Collector/Levels");
    Build("Canteen/Levels");
    EXPECT_EQ(getRooms(), (std::vector{100, 200, 90, 30, 400}));
    // Both are added again with the level written in their text, so the same rooms afterwards show
    // that the bought level wins over it.
    Restart();
    EXPECT_EQ(getRooms(), (std::vector{100, 200, 90, 30, 400}));
}

TEST_F(Villagers, ThirstGrowsWhileAwayButADisabledOneSendsNobodyForADrink)
{
    Add(WaterWorks());
    Fill("Tank", 25);
    BringTomHome();
    Restart(100);
    // Fetched after the restart, as a reference from before it would point into the game that has
    // ended.
    const auto& thirst = Need<ThirstData>("Tom");
    EXPECT_NEAR(thirst.Level, thirst.MaxLevel - 100 * thirst.SubstractPerSecond, 0.1);
    // Together with the 100 seconds before, this is enough to use up the whole level, which has to
    // stop at 0.
    Restart(900);
    EXPECT_EQ(Need<ThirstData>("Tom").Level, 0);
    game.Run(30);
    // An empty level does not send him off by itself: the thirst was not switched on with
    // SetThirstState here, so the tank stays untouched.
    EXPECT_EQ(Stored("Tank"), 25);
}

TEST_F(Villagers, ThePlayerTakesASpotFromWhoIsOnHisWayAndATouchEndsHisWork)
{
    Add(WaterWorks());
    BringTomHome();
    ASSERT_TRUE(game.RunUntil([] { return SpotOf("Tom") != nullptr; }));
    // Tom has only claimed the handle and is not there yet, so the player who stands on it gets it
    // and Tom's claim is dropped.
    Player().SetPosition(Find("Handle").GetPosition());
    game.Run(2.5);
    EXPECT_EQ(Get<SmartActionObject>("Handle").Actor(), &Player());
    EXPECT_EQ(SpotOf("Tom"), nullptr);
    // Two batches of 5, pumped by the player in the 2.5 seconds.
    EXPECT_EQ(Stored("Tank"), 10);

    // Moving the stick has to end the player's work and free the handle, which Tom then claims
    // again by himself.
    game.HoldStick({0, -1});
    game.Run(0.6);
    EXPECT_GT(Distance(Player().GetPosition(), Find("Handle").GetPosition()), 1);
    EXPECT_TRUE(game.RunUntil([] { return IsBusyAt("Tom", "Handle"); }));
}

TEST_F(Villagers, WhoStrollsRunsWhenHeIsCalledToCheerAndIsWellForIt)
{
    BringTomHome();
    const auto pace = [] { return Get<NavigationAgent>("Tom").GetVelocity().Length(); };
    // Waits until he is really walking, so that the pace noted next is that of a stroll and not of
    // standing or setting off.
    ASSERT_TRUE(game.RunUntil([&] { return pace() > 2; }, 30));
    const double stroll = pace();

    State("Tom").SetSickState(true);
    int cures = 0;
    VillagerState::OnVillagerHealed.Add(game.engine.get(), [&](VillagerState&) { ++cures; });
    // This spot cannot be interrupted softly. That makes no difference to the first call, but it
    // does to the second, when he is already cheering.
    Add(R"({ "name": "Welcome", "position": [-15, 0, 2], "children": [
        { "name": "Spot", "template": "Cheer Spot", "set": { "SmartActionObject": { "_canBeInteruptedSoft": false } } } ] })");
    // Calling him cures him at once, while he is still on his way, and makes him at least 0.4
    // faster than his stroll.
    State("Tom").SetIsDropBT(true);
    ASSERT_TRUE(game.RunUntil([&] { return pace() > stroll + 0.4; }, 5));
    EXPECT_FALSE(State("Tom").IsSick());
    EXPECT_TRUE(game.RunUntil([&] { return IsBusyAt("Tom", "Welcome/Spot"); }, 15));

    bool hasLeft = false;
    Get<SmartActionObject>("Welcome/Spot").OnActorUnclaimed.Add(game.engine.get(), [&](SceneObject*) {
        hasLeft = true;
    });
    // Called again while busy at the spot. He must not let go of it for the next 2 seconds.
    State("Tom").SetIsDropBT(true);
    game.Run(2);
    EXPECT_FALSE(hasLeft) << "here he has to finish first";
    // The forced interruption does get him off. As the call still stands, he comes back to the
    // same spot.
    Get<SmartActionObject>("Welcome/Spot").InteruptAction(true);
    ASSERT_TRUE(game.RunUntil([] { return IsBusyAt("Tom", "Welcome/Spot"); }, 15));
    EXPECT_EQ(cures, 1) << "the second time he is well already";
}

TEST_F(Villagers, TomCooksAndOthersEatAndBuy)
{
    AddCanteen();
    Add(Stall());
    Fill("Pantry", 30);
    Fill("Goods", 10);
    // Everything is there to cook with except a cook, so no meal may appear in this time.
    game.Run(6);
    EXPECT_EQ(Stored("Meals"), 0) << "nobody is at the stove";
    BringTomHome();
    ASSERT_TRUE(game.RunUntil([] { return Stored("Meals") == 2; }));
    EXPECT_TRUE(Get<CharacterEquipment>("Tom").HasSlot(Assets::Require<EquipmentItem>("Ladle")));

    Bring({"Finn"});
    State("Finn").SetStarveState(true, true, 0);
    // A meal costs 6. Finn is then fed, so he must no longer count as starving.
    ASSERT_TRUE(game.RunUntil([] { return Stored("Till") == 6; }));
    EXPECT_FALSE(Need<StarveData>("Finn").IsStarve());

    State("Finn").SetTomatoDesireState(true, true, 0);
    ASSERT_TRUE(game.RunUntil([] { return Stored("Takings") > 0; }));
    // The first caps in the pile need not be the whole price, so the rest gets a second to arrive.
    game.Run(1);
    // Each piece sold brings 6: with 9 goods left the takings are 6 * (10 - 9) = 6.
    EXPECT_EQ(Stored("Takings"), 6 * (10 - Stored("Goods")));
    EXPECT_FALSE(Need<BuyDesireData>("Finn").IsNeedBuy());

    for (const char* pile : {"Till", "Takings"}) {
        Get<ResourcesCargo>(pile).RemoveAllResources();
        Get<ResourcesCargo>(pile).SetMaxSpace(5); // less than the price
    }
    Get<NavigationAgent>("Finn").stoppingDistance = 0.7f; // more than he may stand beside his point
    State("Finn").SetStarveState(true, true, 0);
    // Of the 6 he owes only 5 fit. He still has to be served, and the pile must end exactly full.
    EXPECT_TRUE(game.RunUntil([] { return Stored("Till") == 5; }));
    State("Finn").SetTomatoDesireState(true, true, 0);
    EXPECT_TRUE(game.RunUntil([] { return Stored("Takings") == 5; }));
}

TEST_F(Villagers, WhoIsNextInTheQueueMovesUpBeforeHeEats)
{
    constexpr std::array names{"Finn", "Vera"};
    AddCanteen();
    // The meals are ready, so nobody has to cook first and the two meet in the queue at once.
    Fill("Meals", 4);
    Bring({"Finn", "Vera"});
    State("Vera").SetSickState(false);
    for (const char* name : names) {
        // Both start hungry from the same point, so one of them has to wait behind the other.
        Live(name, {7, 0, 3});
        State(name).SetStarveState(true, true, 0);
    }
    const Vector3 head = Find("Canteen/Queue/1").GetPosition();
    // The place is checked at each look until both have paid, 2 * 6 = 12. Whoever has something in
    // his hand must be within 0.6 of the head of the queue, so being served from the second place
    // fails.
    ASSERT_TRUE(game.RunUntil([&] {
        for (const char* name : names)
            if (Get<CharacterEquipment>(name).GetSlot(EquipmentItemType::RightHand)) {
                EXPECT_LT(Distance(Find(name).GetPosition(), head), 0.6f) << name;
            }
        return Stored("Till") == 12;
    }));
}

TEST_F(Villagers, TheKitchenCooksWhileAwayOnlyWithAChefAndOnlyWhatFits)
{
    AddCanteen();
    Fill("Pantry", 30);
    Fill("Meals", 8);
    // There is no chef yet, so even 1000 seconds add nothing to the 8 meals.
    Restart(1000);
    EXPECT_EQ(Stored("Meals"), 8);
    // The chef comes only now. The restart without time away checks that the 1000 seconds before
    // him are not cooked afterwards.
    Get<Kitchen>("Canteen").ActivateChef();
    Restart();
    EXPECT_EQ(Stored("Meals"), 8) << "nothing for that time later on";

    game.engine->SetFocus(false);
    // One long frame without focus counts as time away too, and 21 seconds are enough for one
    // meal.
    game.RunFrame(21);
    game.engine->SetFocus(true);
    game.Run(0.6);
    EXPECT_EQ(Stored("Meals"), 9);
    // However long the time, cooking stops when the pile is full at 10. The two meals since the
    // start took 6 from the pantry, 3 each: 30 - 6 = 24.
    Restart(1e9);
    EXPECT_EQ(Stored("Meals"), 10);
    EXPECT_EQ(Stored("Pantry"), 24);
}

TEST_F(Villagers, TheEpidemicCatchesUpWithTheTimeAway)
{
    Bring({"Tom", "Otto Rubble", "Vera", "Finn"});
    State("Vera").SetSickState(false);
    for (const char* name : {"Tom", "Otto", "Finn"}) Live(name, {0, 0, -2});
    // Kept, so that the limit of three for one turn is imported again into the config after each
    // restart.
    Keep([] {
        TableDataRow row("Sick Timer");
        row.AddColumn("Max Villagers Per Activate", 3);
        Assets::Require<ActivateFromTimerModuleConfig>("Sick Timer").Import(row);
    });
    const auto countIll = [] {
        return std::ranges::count_if(Scenes::FindComponents<VillagerState>(), &VillagerState::IsSick);
    };
    const auto service = [] { return DiNodeExternal::Get<VillagersStateService>(); };
    // Completing this condition starts the epidemic's timer, which the time away then runs down.
    Get<ConditionValidator>("Illness After The Story").ValidationComplete();
    // The first turn is due after 600 seconds. The restart stops just short of it, and the second
    // played next brings it.
    Restart(599);
    EXPECT_EQ(countIll(), 0);
    game.Run(1);
    EXPECT_EQ(countIll(), 1);
    EXPECT_EQ(ShownTexts(Scenes::RequireObject("Ill")), std::vector<std::string>{"1 ill"});

    // Everyone is made well before the restart, so the next count holds only those who fall ill
    // during the time away.
    for (auto* villager : Scenes::FindComponents<VillagerState>()) villager->SetSickState(false);
    Restart(600 + 1380);
    EXPECT_EQ(countIll(), 3);
    EXPECT_EQ(ShownTexts(Scenes::RequireObject("Ill")), std::vector<std::string>{"3 ill"});
    EXPECT_NEAR(service()->GetModuleInterface<ActivateFromTimerModule>(StateType::SickFromTimer)->LostTime(), 600, 1);
    // 2404 frames of 0.25 make 601 seconds, one more than the time just checked, so another turn
    // falls within them. Otto, Tom, Finn and Vera are four, so one of them is still well and could
    // be added by mistake.
    for (int frame = 0; frame < 601 * 4; ++frame) game.RunFrame(0.25);
    EXPECT_EQ(countIll(), 3) << "the next turn adds nobody";

    bool multiplies = false;
    // The flag is captured by reference: a later write to it takes effect at the next restart
    // without another Keep.
    Keep([&] {
        TableDataRow row("Sick Timer");
        row.AddColumn("Is Multiply Offline Activation", multiplies);
        Assets::Require<ActivateFromTimerModuleConfig>("Sick Timer").Import(row);
    });
    for (auto* villager : Scenes::FindComponents<VillagerState>()) villager->SetSickState(false);
    Restart(600 + 1380);
    // The same 1980 seconds that made three ill now make only one, as the turns missed while away
    // are not multiplied.
    EXPECT_EQ(countIll(), 1);
    multiplies = true;
    std::string names = "Tom|";
    Keep([&] {
        TableDataRow row("Sick Timer");
        row.AddColumn("Villager Names", names);
        Assets::Require<ActivateFromTimerModuleConfig>("Sick Timer").Import(row);
    });
    // The list of names is changed at the end of the first round and imported by the restart in
    // the second. One name gives one ill, three names give three.
    for (const int ill : {1, 3}) {
        for (auto* villager : Scenes::FindComponents<VillagerState>()) villager->SetSickState(false);
        Restart(1e6);
        EXPECT_EQ(countIll(), ill) << names;
        names = "Tom|Finn|Vera|"; // the save does not know the new ones
    }
    // A time so long that the number of missed turns is enormous must still end with the same
    // three.
    Restart(1e12);
    EXPECT_EQ(countIll(), 3);
}

TEST_F(Villagers, TheEpidemicPassesOverWhoCannotFallIllAndWaitsAnewAfterACure)
{
    // Ada stands before Tom in the list, so Tom falling ill shows that she was passed over and did
    // not use up the turn.
    Keep([] {
        TableDataRow row("Sick Timer");
        row.AddColumn("Is Reset Timer On Deactivate", true);
        row.AddColumn("Villager Names", std::string("Ada|Tom|"));
        Assets::Require<ActivateFromTimerModuleConfig>("Sick Timer").Import(row);
    });
    // She is the one who cannot fall ill: IsCanBeSick is false in the data she starts with.
    Add(R"({ "name": "Ada", "saveKey": "ada", "template": "Villager", "position": [0, 0, -2], "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
        "DataContainer": { "_saveData": false, "_internalData": [ { "SickData": { "CurrenValue": 1, "IsCanBeSick": false } } ] },
        "VillagerState": { "_actionType": "Routine" } } })");
    Restart();
    BringTomHome(); // the epidemic has begun without him
    const auto service = DiNodeExternal::Get<VillagersStateService>();
    auto& epidemic = *service->GetModuleInterface<ActivateFromTimerModule>(StateType::SickFromTimer);
    epidemic.SetEnable(true);
    // Cleared first, so that the check below can tell whether the epidemic has set it for her
    // although she stays well.
    State("Ada").SetIsDropBT(false);
    epidemic.InstantActivate();
    EXPECT_TRUE(State("Tom").IsSick());
    EXPECT_FALSE(State("Ada").IsSick() || State("Ada").IsDropBT());

    // Lets the timer run down for 5 seconds. Otherwise a reading near 600 after the cure would not
    // show that it began anew.
    game.Run(5);
    State("Tom").SetSickState(false);
    EXPECT_NEAR(epidemic.LostTime(), 600, 0.1);

    auto& config = Assets::Require<ActivateFromTimerModuleConfig>("Sick Timer");
    // A time of 0 is refused while the timer is in use. The same row passes once it also says that
    // the timer is not used.
    TableDataRow row(config.name, {{"Timer Activate", "0"}});
    EXPECT_ANY_THROW(config.Import(row));
    row.AddColumn("Is Use Timer", false);
    EXPECT_NO_THROW(config.Import(row));
}

TEST_F(Villagers, WhomAStepSwitchesOnStaysOnAndWhoNeverLooksIllDoesNot)
{
    // Ada is added again as disabled after each restart. If she is on all the same, that comes
    // from the save.
    Add(R"({ "name": "Ada", "saveKey": "ada", "template": "Villager", "position": [0, 0, -2], "components": [ { "TemplateSaveKeysContainer": {} } ],
        "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_disabled": true, "_actionType": "Routine" }, "VillagerSickView": { "_isDisable": true } } })");
    const auto isOn = [] { return Get<BehaviourTreeOwner>("Ada").IsEnabled(); };
    EXPECT_FALSE(isOn());
    EXPECT_EQ(Get<Animator>("Ada/Figure").GetCurrentState().name, "Movement") << "she shakes no bars";
    State("Ada").SetActivate(true);
    Restart();
    EXPECT_TRUE(isOn());
    State("Ada").SetActivate(false);
    // The other direction has to be saved as well, not just the switching on.
    Restart();
    EXPECT_FALSE(isOn());

    // She is ill, but her view of it is disabled. The bubble must stay away both while she is
    // switched off and after she is switched on.
    State("Ada").SetSickState(true);
    State("Ada").SetActionType(Phase::Routine);
    EXPECT_FALSE(Feels("Ada", "Sick", 1));
    State("Ada").SetActivate(true);
    EXPECT_FALSE(Feels("Ada", "Sick", 5));
}

TEST_F(Villagers, AWayIsTakenOnlyWhenItIsOpenAndLeadsOverTheBridgeAndRoundWhatIsNew)
{
    constexpr float canalZ = -10.5f, bridgeHalfWidth = 1.5f;
    OpenWays();
    // Closes the one way that OpenWays has just opened. No restart follows in this test, so it
    // stays closed until it is opened below.
    Find("Grove Gate").SetActive(true);
    Bring({"Dorm A"});
    Build("Dorm A/Panel");
    // Puts the entrance of the dorm behind the closed gate. The bed is free, but Finn cannot reach
    // it and must not settle.
    Get<Dorm>("Dorm A/Home").EnterPoint()->SetPosition({-34, 0, -36}); // in the Grove
    Bring({"Finn"});
    const SceneObject& finn = Find("Finn");
    EXPECT_TRUE(Feels("Finn", "No Home", 1));
    game.Run(15);
    EXPECT_EQ(Manager().SettledVillagersCount(), 0);

    Find("Grove Gate").SetActive(false);
    // Far from the valley, so that the distance check below holds until the tents are really
    // placed.
    Vector3 tents{0, 0, 1000};
    const auto isSettled = [&] {
        const Vector3 place = finn.GetPosition();
        // Within half a unit of the canal's line he has to be on the bridge, less than 1.5 from
        // its middle. Anywhere else he would be walking through water.
        if (std::abs(place.z - canalZ) < 0.5f) {
            EXPECT_LT(std::abs(place.x), bridgeHalfWidth);
        }
        // Happens once, as the tents are active afterwards. They appear where he would be in a
        // second, so he has to find a new way while walking.
        if (place.z < -15 && !Find("Tents").IsActive()) {
            tents = place + Get<NavigationAgent>("Finn").GetVelocity(); // a second ahead of him
            Find("Tents").SetPosition(tents);
            Find("Tents").SetActive(true);
        }
        EXPECT_GT(Distance(place, tents), 0.9f);
        return Manager().SettledVillagersCount() == 1;
    };
    EXPECT_TRUE(game.RunUntil(isSettled, 60));
    // Without this the test could pass on a way that never brought the tents into play.
    EXPECT_TRUE(Find("Tents").IsActive());
}

// The restarts fall on the claim, in the bed, during the healing, after the cure and during the
// payment.
TEST_F(Villagers, VeraIsHealedWithARestartAtEachMoment)
{
    const std::string bed = "Sickbay/Ward/Bed 1";
    game.Run(1);
    Bring({"Vera", "Sickbay"});
    const Vector3 start = Find("Vera").GetPosition();
    game.Run(3);
    EXPECT_LT(Distance(Find("Vera").GetPosition(), start), 0.5f) << "she waits for the sickbay";
    EXPECT_EQ(ShownTexts(Scenes::RequireObject("Ill")), std::vector<std::string>{"1 ill"});
    Build("Sickbay/Panel");
    ASSERT_TRUE(game.RunUntil([] { return SpotOf("Vera") != nullptr; }));
    Restart();
    EXPECT_EQ(SpotOf("Vera"), nullptr) << "a claim alone is not saved";

    ASSERT_TRUE(game.RunUntil([&] { return IsBusyAt("Vera", bed + "/Spot"); }));
    Restart();
    // She has to lie in her bed right after the restart, without walking there again, as the place
    // check below confirms.
    EXPECT_TRUE(IsBusyAt("Vera", bed + "/Spot"));
    EXPECT_LT(Distance(Find("Vera").GetPosition(), Find(bed + "/Spot").GetPosition()), 0.2f);

    // One more than the cure needs, so that the single kit left at the end shows it was paid for
    // once in spite of the restarts.
    Give("First Aid Kit", 2);
    Player().SetPosition(Find(bed + "/Panel").GetPosition() - Vector3::forward);
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Buy") != nullptr; }, 4));
    game.Run(0.6);
    // The roof has to be fully clear while the player stands inside, or it would hide the bed.
    EXPECT_EQ(Get<ModelRenderer>("Sickbay/Ward/Roof").material.GetFloat("_Alpha"), 0);
    Tap("Buy");
    game.Run(1);
    // One second is too short to heal her. The treatment has to be saved as under way, while she
    // still counts as ill.
    Restart(1);
    EXPECT_TRUE(State("Vera").IsSick());
    EXPECT_TRUE(State("Vera").IsHealing());

    // Long enough to finish the healing while away, so she has to be well almost at once.
    Restart(500);
    ASSERT_TRUE(game.RunUntil([] { return !State("Vera").IsSick(); }, 2));
    Restart();
    ASSERT_TRUE(game.RunUntil([] { return Stored("Sickbay/Ward/Chips") > 0; }));
    Restart();
    ASSERT_TRUE(game.RunUntil([] { return State("Vera").IsInVillage(); }));
    game.Run(10);
    // The restart came after the first chips had arrived. Exactly 5 means that none were lost and
    // none were paid twice.
    EXPECT_EQ(Stored("Sickbay/Ward/Chips"), 5);
    EXPECT_EQ(Newcomer::Carried(*Item("First Aid Kit")), 1);

    TableDataRow rewards("Sickbay Config");
    // Raises the reward to 25, more than the 20 the pile has room for.
    rewards.AddColumn("Level: 1", 25);
    Assets::Require<SickbayConfig>("Sickbay Config").Import(rewards);
    Get<ResourcesCargo>("Sickbay/Ward/Chips").RemoveAllResources();
    State("Vera").SetIsNeedDropResourcesToSickbay(true);
    EXPECT_TRUE(game.RunUntil([] { return Stored("Sickbay/Ward/Chips") == 20; })) << "no more find room";
}

TEST_F(Villagers, TheRadioTowerRisesInPlayAndStandsAfterARestart)
{
    Bring({"Radio Tower"});
    // The looks have to be hidden halfway through the rise and shown once 3 seconds have passed.
    const auto rises = [&](const char* panel) {
        Build(panel);
        game.Run(1.5);
        EXPECT_FALSE(Find("Radio Tower/Looks").IsActive());
        game.Run(1.5);
        EXPECT_TRUE(Find("Radio Tower/Looks").IsActive());
    };
    rises("Radio Tower/Panel");
    auto& films = Find("Radio Tower/Radio").Require<BuildingAnimations>();
    // Written straight into the live component, as the next level needs an animation of its own.
    // It is not kept, so the restart below works without it.
    ContentReader().ReadMembers(films.GetType(), &films, Json::Parse(R"({
        "_useTimeOffset": true, "_levels": [ {}, { "animationKey": "Top" } ] })"));
    rises("Radio Tower/Radio/Levels");
    Restart();
    EXPECT_TRUE(Find("Radio Tower/Looks").IsActive());
    EXPECT_EQ(Find("Radio Tower/Looks").GetChildren().size(), 2u); // one for each level
    // What is built already must not be repaired again when the game starts, so no sound object
    // may be left from that.
    EXPECT_FALSE(Scenes::FindObject("Repair Sound"));
}

// Four villagers share the pump and the kitchen for 15 minutes, and each has to keep moving in
// every round of three.
TEST_F(Villagers, NobodyGetsStuckInALongDay)
{
    Add(WaterWorks());
    AddCanteen();
    const std::vector<std::string> names{"A", "B", "C", "D"};
    for (const std::string& name : names) {
        Add(R"({ "name": ")" + name + R"(", "saveKey": ")" + name +
            R"(", "template": "Villager", "position": [0, 0, -2],
            "components": [ { "TemplateSaveKeysContainer": {} } ],
            "set": { "DataContainer": { "_saveData": false },
                "VillagerState": { "_actionType": "Routine", "_availableWork": ["WaterPump", "Kitchen"] } } })");
    }
    // The player stands in the middle of the queue all the time, so they have to get along around
    // him.
    Player().SetPosition(Find("Collector/Queue").GetPosition());
    for (int minutes = 0; minutes < 15; minutes += 3) {
        Fill("Pantry", 30);
        // Emptied at the start of a round, so there is room for payments and the check at its end
        // sees only what this round has brought.
        for (const char* pile : {"Drinks", "Till"}) Get<ResourcesCargo>(pile).RemoveAllResources();
        std::map<std::string, float> walked;
        // 180 * 20 frames of 0.05 seconds are the three minutes of one round.
        for (int frame = 0; frame < 180 * 20; ++frame) {
            game.RunFrame(0.05);
            for (auto* agent :
                 Scenes::RequireObject("Added").GetComponentsInChildren<NavigationAgent>(Scenes::Search::ActiveOnly))
                walked[agent->Owner().name] += agent->GetVelocity().Length() * 0.05f;
        }
        for (const std::string& name : names) EXPECT_GT(walked[name], 20) << name << " after minute " << minutes;
        // The first round may pass without a payment. From the second on, somebody has to have
        // drunk or eaten and paid for it.
        if (minutes >= 3) {
            EXPECT_GT(Stored("Drinks") + Stored("Till"), 0);
        }
    }
}
