/*
 * Lets the villagers live in the valley, mostly without the player's help, and checks what they
 * are seen doing, where they carry goods and what survives a restart. A test begins either at a
 * step, through BeginAt, or from a stored save; it then fills or empties piles and waits for Doing
 * to report a certain state and spot. Doing's text is the common measure, so renamed animation
 * states or spots change what the tests see. After each test TearDown also demands that the game
 * has counted no problems.
 */
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "play/Chapter.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/data/DataContainer.hpp"
#include "save/document/GlobalSave.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/RaiseLevel.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include "villagers/sickbay/SickbayConfig.hpp"
#include "villagers/village/VillageManager.hpp"
#include <set>

/// The villagers at the valley's own places.
class VillageLife : public Chapter {
protected:
    // An hour of the valley takes 3600 / 0.05 = 72000 frames at this length.
    static constexpr double longFrame = 0.05;
    void TearDown() override { EXPECT_EQ(game.CountProblems(), 0); }

    /// The restart builds what the passed steps have asked for, and brings home whom they have freed.
    void BeginAt(const std::string& step)
    {
        // The steps are passed before the restart, since it is the restart that acts on them. The
        // log is cleared last, so it holds only what follows the preparation.
        game.PassSteps(step);
        game.Restart();
        PlayerRoot::Find()->SetPosition({0, 0, -2});
        game.Run(1);
        game.log.clear();
    }
    /// On a machine on which the first pictures of the valley take no longer than all others.
    void RestartQuickly()
    {
        // The old engine has to be gone before Launch begins the next one. Unlike Restart, this
        // then steps the frames itself until the scene has been loaded for 0.2.
        game.engine.reset();
        game.Launch();
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
        while (Time::SinceSceneLoaded() < 0.2) game.engine->RunFrame(Game::frame);
    }
    void Build(const std::string& place)
    {
        RaiseLevel(game, PanelOf(Place(place)));
        game.Run(1);
    }

    static VillageManager& Manager() { return *DiNodeExternal::Get<VillageManager>(); }
    static ResourcesCargo& Pile(const std::string& path) { return Place(path).Require<ResourcesCargo>(); }
    // Adds exactly what fits, so a pile that is already full gets nothing more.
    static void Fill(ResourcesCargo& pile) { pile.AddResources(nullptr, pile.GetFreeSlotsCount()); }
    /// The state of his figure, and the spot that he uses: "Cook at Stove Spot".
    static std::string Doing(const SceneObject& villager)
    {
        const std::string state(villager.RequireInChildren<Animator>().GetCurrentState().name);
        // A spot that is claimed but not running yet is left out: on his way to the pump he has
        // only a state, and "Pump at Pump Spot" appears once he uses it.
        const Ref spot = villager.Require<CharacterSmartActionSystem>().ClaimedObject();
        return spot && spot->IsRunning() ? state + " at " + spot->Owner().name : state;
    }
};

TEST_F(VillageLife, EachOfTheFourDoesAllThatHeCanAndNobodyStandsStuck)
{
    BeginAt("Green Valley");
    for (const char* place : {"Villager Shop", "Farm Cabin Building", "Botany Table", "Old Bench"}) Build(place);
    Place("Illness After The Story").Require<ConditionValidator>().ValidationComplete();
    Fill(Pile("Kitchen/Kitchen Stove/Kitchen Corn"));
    Fill(Pile("Villager Shop/Shop/Shop Goods"));
    PlayerRoot::Find()->SetPosition(Place("Ladder/Up").GetPosition() - Vector3::forward * 1.5f); // in their way

    // Each deed is struck off when it is first seen. The loop ends with the last one, or after an
    // hour of game time with the missing ones still in the set.
    std::set<std::string> toBeSeen;
    for (const char* deed :
         {"Tom: Pump at Pump Spot", "Tom: Drink", "Tom: Eat", "Tom: Sit at Bench Spot", "Tom: Lie Down at Spot",
          "Otto: Cook at Stove Spot", "Vera: Get Up at Spot", "Vera: Take Notes at Table Spot",
          "Vera: Take Notes at Seller Spot", "Finn: Harvest", "Finn: Take Notes at Farm Spot",
          "Finn: Cook at Botany Spot", "Finn: ladder_start_up", "Finn: Hammer at Radio Spot"})
        toBeSeen.insert(deed);
    constexpr double longestStay = 75; // seconds: a heal
    struct Stay {
        Vector3 place;
        double since;
    };
    std::map<std::string, Stay> stays;
    // Looked up once before the loop; the pointers hold because the scene is not loaded again in
    // it.
    const auto villagers = Scenes::FindComponents<VillagerState>();
    const auto beds = Scenes::FindComponents<MedicalBed>();
    ResourcesCargo& waterCaps = Pile("Water Collector/Service/Collector Caps");
    int capsForWater = 0;
    for (const double end = Time::Now() + 3600; !toBeSeen.empty() && Time::Now() < end; game.RunFrame(longFrame)) {
        for (MedicalBed* bed : beds)
            if (bed->IsEmpty() && !bed->Panel().IsProcessUpdate()) bed->Panel().DebugBuy();
        // Emptied in every frame, so the pile cannot fill up; the sum keeps what was paid in for
        // the later check.
        capsForWater += waterCaps.FillSlots();
        waterCaps.RemoveAllResources();

        for (const VillagerState* villager : villagers) {
            const SceneObject& body = villager->Owner();
            toBeSeen.erase(body.name + ": " + Doing(body));
            Stay& stay = stays[body.name];
            // His time starts anew only when he is more than 1 from where this stay began, so
            // small movements on the spot still count as standing. At 75 seconds without such a
            // move the test fails and names what he was doing.
            if (Distance(stay.place, body.GetPosition()) > 1) stay = {body.GetPosition(), Time::Now()};
            ASSERT_LT(Time::Now() - stay.since, longestStay) << body.name << ": " << Doing(body);
        }
    }
    // Compared with an empty set instead of asking empty(), so that a failure prints the deeds
    // nobody has done.
    EXPECT_EQ(toBeSeen, std::set<std::string>{});
    EXPECT_GT(capsForWater, 0);
    EXPECT_GT(Pile("Kitchen/Kitchen Caps").FillSlots(), 0);
    EXPECT_GT(Pile("Villager Shop/Shop/Shop Caps").FillSlots(), 0);
    // Chips must come in whole rewards: with a reward of 3, 9 chips leave no remainder and 8 leave
    // 2. No chips at all would pass this too, hence the check that follows.
    EXPECT_EQ(Pile("Sickbay/Ward/Chips").FillSlots() %
                  Assets::Require<SickbayConfig>("Sickbay Config").GetRewardCountFromLevel(0),
              0);
    EXPECT_GT(Pile("Sickbay/Ward/Chips").FillSlots(), 0);
}

TEST_F(VillageLife, WhoLayIllWhenTheGameWasClosedGetsUpToCelebrate)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Ranger Station.json"));
    game.Run(5);
    const SceneObject& tom = Place("Tom");
    // The save must really hold him ill, or his getting up would prove nothing.
    ASSERT_TRUE(tom.Require<VillagerState>().IsSick());
    Place("Dance At The Stage").SetActive(true);
    EXPECT_TRUE(game.RunUntil([&] { return Doing(tom) == "Cheer at Cheer Spot"; }, 30)) << Doing(tom);
    EXPECT_FALSE(tom.Require<VillagerState>().IsSick());
}

TEST_F(VillageLife, VeraGoesFromTheAloeToHerTableThoughSheIsHungry)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Wild Vines.json"));
    game.Run(3);
    const SceneObject& vera = Place("Vera");
    Place("Watching The Fire").SetActive(true);
    ASSERT_TRUE(game.RunUntil([&] { return Doing(vera) == "Cheer at Cheer Spot"; }, 40)) << Doing(vera);
    Step().ValidationComplete();
    // Hunger and full meals together give her both a reason and a chance to eat; after 20 she must
    // be at her notes nevertheless.
    vera.Require<DataContainer>().Ensure<StarveData>().Level = 0;
    Fill(Pile("Kitchen/Kitchen Stove/Kitchen Meals"));
    game.Run(20);
    EXPECT_EQ(Doing(vera), "Take Notes at Notes Spot");
}

TEST_F(VillageLife, WhomTheRadioHasCalledComesThroughTheSouthGateUntilHeHasSeenThatAndStrollsFromThenOn)
{
    // Asked anew each time, since a restart replaces the agents. Only active ones count, so the
    // list is empty until the homecomers appear.
    const auto people = [] {
        return Place("Homecomers").GetComponentsInChildren<NavigationAgent>(Scenes::Search::ActiveOnly);
    };
    const auto isAtTheGate = [](const NavigationAgent* agent) { return agent->Owner().GetPosition().z < -35; };
    BeginAt("Radio Tower");
    for (const char* place : {"Bungalow", "Radio Tower", "Radio Tower/Radio"}) Build(place); // in the first live two
    // The first two starts are broken off while the camera is still away, once by an ordinary
    // restart and once by a quick one, and the arrival must play again from the gate. The third is
    // left to run until the step changes to "Green Valley".
    for (const int start : {1, 2, 3}) {
        SCOPED_TRACE(start);
        EXPECT_EQ(people().size(), 0);
        ASSERT_TRUE(game.RunUntil([&] { return !people().empty(); }, 8));
        EXPECT_EQ(std::ranges::count_if(people(), isAtTheGate), 6);
        game.Run(3);
        EXPECT_TRUE(PlayerCameraPoint::IsCameraAway());
        if (start == 1) game.Restart();
        if (start == 2) RestartQuickly();
    }
    ASSERT_TRUE(game.RunUntil([] { return Step().Owner().name == "Green Valley"; }, 5));
    EXPECT_FALSE(PlayerCameraPoint::IsCameraAway());

    game.Restart();
    game.Run(1);
    ASSERT_EQ(people().size(), 6);
    EXPECT_EQ(std::ranges::count_if(people(), isAtTheGate), 0) << "they have come long ago";
    // Keyed by agent for the 10 that follow; with no restart in between the pointers stay good.
    std::map<const NavigationAgent*, Vector3> starts;
    for (const NavigationAgent* agent : people()) starts[agent] = agent->Owner().GetPosition();
    game.Run(10);
    for (const auto& [agent, start] : starts)
        EXPECT_GT(Distance(agent->Owner().GetPosition(), start), 2) << agent->Owner().name;
}

TEST_F(VillageLife, AnEmptyTankGoesBeforeTheStove)
{
    BeginAt("Room For More");
    // Whatever he does at the stove will do, for only the end of the text is compared.
    ASSERT_TRUE(game.RunUntil([] { return Doing(Place("Tom")).ends_with("Stove Spot"); }, 120));
    Pile("Water Collector/Service/Collector Water").RemoveAllResources();
    Place("Tom").Require<VillagerState>().SetIsDropBT(true);
    EXPECT_TRUE(game.RunUntil([] { return Doing(Place("Tom")) == "Pump at Pump Spot"; }, 20));
}

TEST_F(VillageLife, VeraFillsTheShopAndFinnTheKitchenAndWhatHasNoRoomThereGoesToTheBarn)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Laboratory.json"));
    game.Run(1);
    // Each pair names the shelf that is to be served first and the barn that takes the rest. They
    // are references, so the changes below reach the real piles.
    const struct {
        ResourcesCargo &shelf, &barn;
    } crops[] = {{Pile("Villager Shop/Shop/Shop Goods"), Pile("Farm Cabin/Farm Tomato")},
                 {Pile("Kitchen/Kitchen Stove/Kitchen Corn"), Pile("Farm Cabin/Farm Corn")}};
    for (const auto& [shelf, barn] : crops) {
        shelf.RemoveAllResources();
        barn.RemoveAllResources();
        EXPECT_TRUE(game.RunUntil([&] { return shelf.FillSlots() > 0; }, 240));
        // While the shelf still had room, nothing may have gone to the barn.
        EXPECT_EQ(barn.FillSlots(), 0);
        const auto isStored = [&] {
            // Filled again at each check, because goods leave the shelf while the test waits and a
            // free slot would draw the next crop away from the barn.
            Fill(shelf);
            return barn.FillSlots() > 0;
        };
        EXPECT_TRUE(game.RunUntil(isStored, 240));
    }
}

TEST_F(VillageLife, OttoFindsHisWayToTheBulldozerAndStaysUntilItHasDriven)
{
    BeginAt("Bulldozer");
    Scenes::RequireObject("Barricade").SetActive(false);
    const auto mends = [] { return Doing(Place("Otto Rubble/Otto")) == "Hammer at Driver Seat"; };
    EXPECT_TRUE(game.RunUntil(mends, 60));
    // Expecting false turns the wait around: it passes only if he is not seen away from the seat
    // for the whole 90.
    EXPECT_FALSE(game.RunUntil([&] { return !mends(); }, 90));
}

TEST_F(VillageLife, TomAndOttoThrowWaterBesideHimUntilTheFireIsOut)
{
    BeginAt("Burning Cart");
    const auto countHelpers = [] {
        return std::ranges::count_if(Scenes::FindComponents<VillagerState>(), [](const VillagerState* villager) {
            return Doing(villager->Owner()) == "Throw Water at Bucket Spot";
        });
    };
    // Both have to be throwing at the same moment, not one after the other.
    EXPECT_TRUE(game.RunUntil([&] { return countHelpers() == 2; }, 12));
    Build("Burning Cart");
    PlayerRoot::Find()->SetPosition(Place("Burning Cart/Cart Spot").GetPosition());
    EXPECT_TRUE(game.RunUntil([] { return Step().IsDone(); }, 8));
    EXPECT_EQ(countHelpers(), 0);
}

TEST_F(VillageLife, WhoHasBeenLedHomeStaysThereWhenHisRecordsAreLost)
{
    BeginAt("Burning Cart");
    Build("Dorm A/Home");
    ASSERT_TRUE(game.RunUntil([] { return Manager().SettledVillagersCount() == 2; }, 90));
    // Counted before the records are lost, to compare with the pile after the restart.
    const int caps = Pile("Dorm A/Home/Caps").FillSlots();

    // The engine goes first, so that the running game no longer changes the file that is read and
    // edited here.
    game.engine.reset();
    GlobalSave save = GlobalSave::Read(Files::Read(game.saveFile));
    auto& entries = save.GetSceneSave("World_2")->saveDatas;
    // The keys are gathered first and removed in a second loop, because removing entries while
    // walking through them would upset the walk.
    std::vector<std::string> lost;
    for (const auto& entry : entries.Members())
        if (entry.key.starts_with("tom") || entry.key.starts_with("otto")) lost.push_back(entry.key);
    // Makes sure that the save really held records of the two; with nothing removed the test would
    // pass without showing anything.
    ASSERT_GE(lost.size(), 4u);
    for (const std::string& key : lost) entries.Remove(key);
    game.Start(save.Write());
    game.Run(5);

    // What the story has changed in the valley must still stand, and the villagers must take up
    // their routine there although their own entries are gone.
    EXPECT_TRUE(Place("Toms Cage").Require<BreakableLattice>().IsDone());
    EXPECT_FALSE(Place("Fallen Roof").IsActive());
    for (const VillagerState* villager : Scenes::FindComponents<VillagerState>())
        EXPECT_EQ(villager->Action(), VillagerState::ActionType::Routine) << villager->Owner().name;
    EXPECT_EQ(Manager().SettledVillagersCount(), 2);
    EXPECT_LT(Pile("Dorm A/Home/Caps").FillSlots(), caps + 18) << "nobody pays twice";
}
