/*
 * Plays the rides from the valley to Loneranch and Harrowton and back, with restarts and kills on
 * the way, and checks what is saved, reported, charged and shown. The helpers in TripsChapter make
 * one move each: reach the open road, follow the hint of a named task, set out through the map.
 * Most of them read the current task, so they work only in the order in which the game gives the
 * tasks. Harrowton adds a parameter that decides whether Moment kills the game, so one long test
 * covers both a calm trip and an interrupted one.
 */
#include "engine/data/Templates.hpp"
#include "engine/platform/Files.hpp"
#include "expeditions/Traveller.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "quests/tutorials/PanelTutorialWindow.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/user/UserData.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/UIManager.hpp"

namespace {
class TripsChapter : public Traveller {
protected:
    /// With the tools that the skipped steps have given him.
    void SkipToOpenRoad()
    {
        SkipTo("Open Road");
        for (const char* bench : {"Pickaxe Bench", "Hoover Bench", "Flamethrower Bench"}) {
            PanelOf(Place(bench)).DebugBuy();
            game.Run(10);
        }
        // The first ride is expected to bring him back to this very spot, which
        // ANewcomerRidesToLoneranchTwice checks after his return.
        PlayerRoot::Find()->SetPosition({36, 0, -17.5f});
    }
    void TakeTheSeeds()
    {
        for (const char* task : {"Barn Drift", "Barn Vines", "Barn Chest"}) {
            Follow(task);
            game.Run(2);
        }
    }
    /// Through the map button, to the place that the map presents.
    void SetOut()
    {
        Press("Map");
        // TravelOn acts on the map, so its scene has to be loaded first.
        ASSERT_TRUE(Reaches(AsyncLoadScene::MapScene));
        newcomer.TravelOn();
    }
    void Follow(const std::string& task)
    {
        game.Run(4);
        // The wrong task ends the helper here, before a hint that belongs to something else is
        // followed.
        ASSERT_EQ(newcomer.ReadTask(), TaskOf(task));
        newcomer.FollowHint();
    }
    void FollowUntil(const std::string& task, const std::function<bool()>& isDone)
    {
        // The first look has a limit of 0, so nothing is followed if the goal is already reached;
        // later looks wait up to 4. After hints 0 to 3 a fifth look that still fails runs into the
        // assertion. HasFailure is needed because a failed assertion inside Follow leaves only
        // Follow, not this loop.
        for (int hint = 0; !game.RunUntil(isDone, hint ? 4 : 0) && !HasFailure(); ++hint) {
            ASSERT_LT(hint, 4) << task;
            Follow(task);
        }
    }
};

/// With or without a kill after each moment of the trip.
class Harrowton : public TripsChapter, public testing::WithParamInterface<bool> {
protected:
    // Problems are counted before the kill, while the run that caused them is still there. In the
    // calm variant that count is all that happens.
    void Moment()
    {
        EXPECT_EQ(game.CountProblems(), 0);
        if (!GetParam()) return;
        game.KillAndRestart();
        Arrive();
    }
    void FreeFinn()
    {
        FollowUntil("Finns Cage", [] { return Step().Owner().name == "Bring Finn"; });
    }
};
}

TEST_F(TripsChapter, ANewcomerRidesToLoneranchTwice)
{
    SkipToOpenRoad();
    Restart();
    EXPECT_FALSE(Shown<Button>("Map"));
    Follow("Open Road");
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "3D Expedition World Map");
    EXPECT_EQ(SceneLoadUtility::GetSavedLastSceneName(), "World_2");
    // Compared as text, so the order of the fields matters as much as their values. The two raw
    // literals join into one string.
    EXPECT_EQ(SaveServicePrefs::GetString("expedition_map_service"),
              R"({"isNeedShowNewFeatureWindow":true,"resetOnShow":false,"resetOnExit":true,)"
              R"("expeditionName":"LONERANCH","startLocation":1,"infoLocation":1,"openLocations":[1]})");
    EXPECT_FALSE(Reads(TaskOf("Open Road")));
    Restart();
    newcomer.TravelOn();
    ASSERT_EQ(Scenes::GetActive(), "Expedition Farm");
    EXPECT_TRUE(Energy().IsFull()) << "the first trip is free";
    // The backslashes are part of the expected text: in a raw string they stay as written, as the
    // event is JSON quoted inside another string.
    EXPECT_EQ(
        CountReported(
            R"({\"ExpeditionName\":\"Loneranch Expedition\",\"ExpeditionQuestsEvent\":\"\",\"ExpeditionLevel\":1})"),
        1);
    EXPECT_EQ(CountReported(R"("expedition_enter","LONERANCH")"), 1);

    TakeTheSeeds();
    game.Run(2);
    Restart();
    Follow("Ride Home");
    ASSERT_EQ(Scenes::GetActive(), "World_2");
    // The restart before the ride home sets the count back, so a zero here means that coming back
    // to a level already begun does not report its start again.
    EXPECT_EQ(CountReported("expedition_start"), 0) << "since the restart";
    EXPECT_EQ(CountReported(R"(\"ExpeditionLevel\":1,\"SecondsPassedToComplete\")"), 1);
    EXPECT_EQ(CountReported(R"("expedition_exit","LONERANCH")"), 1);
    EXPECT_TRUE(Ranch().Level() == 1 && Ranch().EraseSceneProgress());
    game.Run(8);
    EXPECT_LT(Distance(Newcomer::Position(), {36, 0, -17.5f}), 0.1f);
    EXPECT_EQ(Carried("Seeds"), 1);
    EXPECT_NE(Step().Owner().name, "Loneranch");
    Restart();
    game.Run(8);

    newcomer.ReadTask();
    // This time no button is pressed: standing here is enough to bring up the map.
    PlayerRoot::Find()->SetPosition({37.5f, 0, -15});
    ASSERT_TRUE(Reaches(AsyncLoadScene::MapScene));
    game.Run(4);
    EXPECT_FALSE(Reads("NEW EXPEDITION"));
    Press("EXPLORE");
    Press("GO");
    game.Run(0.5);
    // Killed shortly after GO, he must find himself in the farm scene with the ride paid for
    // exactly once.
    game.KillAndRestart();
    EXPECT_EQ(Scenes::GetActive(), "Expedition Farm");
    EXPECT_EQ(Energy().Energy(), Energy().MaxEnergy() - Ranch().EnergyRequired());
    EXPECT_TRUE(Scenes::FindObject("Stuck Wagon(Clone)")) << "the trader waits there from now on";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_P(Harrowton, ANewcomerFetchesTheRadioAndThenTheFarmer)
{
    SkipToOpenRoad();
    Follow("Open Road");
    newcomer.TravelOn();
    TakeTheSeeds();
    Follow("Ride Home");
    game.Run(10);
    ASSERT_EQ(newcomer.ReadTask(), TaskOf("Lookout"));
    PlayerRoot::Find()->SetPosition({-10, 0, 20}); // the steps that clear the way there were skipped
    if (GetParam()) {
        // The listener saves as soon as the lookout's step is validated. One frame on its top is
        // then enough for the kill to leave a save in which that step has passed, and the next
        // task can be expected after the restart.
        ConditionValidator& lookout = Place("Harrowton Quests").RequireInChildren<ConditionValidator>();
        lookout.onValidated.Add(&lookout, [] { User::GetData().SaveData(); }); // what the kill leaves
        PlayerRoot::Find()->SetPosition(Place("Lookout/Top").GetPosition());
        game.RunFrame();
        Moment();
        game.Run(3);
        EXPECT_EQ(newcomer.ReadTask(), TaskOf("Lost Radio"));
        Press("Map");
    } else {
        newcomer.FollowHint();
    }
    ASSERT_TRUE(Reaches(AsyncLoadScene::MapScene));
    Moment();
    newcomer.TravelOn();
    ASSERT_EQ(Scenes::GetActive(), "Expedition Harrowton");
    EXPECT_EQ(Energy().Energy(), Energy().MaxEnergy() - Town().EnergyRequired());
    Moment();

    Follow("Old Radio");
    game.Run(2);
    Moment();
    game.Run(10);
    newcomer.Ride(ExpeditionEnterTrigger::Find()->Owner().RequireInChildren<SmartActionObject>());
    EXPECT_EQ(game.CountLogged("dont skip"), 1);
    Moment();
    game.Run(6);
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Lost Radio"));
    EXPECT_TRUE(Reads("1/2"));

    // Filled up again so that the cost of the second ride can be checked with the same sum as that
    // of the first.
    Energy().RestoreFull();
    // Read right before setting out, because restarts reset the count. The second ride goes on
    // with a level already begun and must not add a start.
    const int starts = CountReported("expedition_start");
    SetOut();
    EXPECT_EQ(Energy().Energy(), Energy().MaxEnergy() - Town().EnergyRequired());
    EXPECT_EQ(CountReported("expedition_start"), starts);
    Moment();
    FreeFinn();
    Moment();
    const auto isFinnThere = [] { return Step().Owner().name == "Ride Home"; };
    // Finn may reach the bike without help within 15; only otherwise is the hint followed.
    if (!game.RunUntil(isFinnThere, 15)) // a restart has put the player at the bike, and Finn comes after him
        FollowUntil("Bring Finn", [] { return Step().Owner().name != "Bring Finn"; });
    Moment();
    FollowUntil("Ride Home", [] { return Scenes::GetActive() == "World_2"; });
    // Two objects stand for Finn: the one in the sidecar shows soon after the arrival, and 8 later
    // it must be off and the figure at his home on.
    EXPECT_TRUE(game.RunUntil([] { return Place("Finn In The Sidecar").IsActive(); }, 1));
    Moment();
    game.Run(8);
    EXPECT_FALSE(Place("Finn In The Sidecar").IsActive());
    EXPECT_TRUE(Place("Finn/Figure").IsActiveInHierarchy());
    EXPECT_EQ(Step().Owner().name, "Radio Tower");
    EXPECT_FALSE(Scenes::FindComponent<PanelTutorialWindow>());
    // The expected amount comes from the pickup's template, so the test holds when that amount is
    // changed.
    EXPECT_EQ(Carried("Chips"), Templates::Require("Old Radio").Require<PickUpResource>().resourceAmount());
    EXPECT_TRUE(Town().Level() == 1 && Town().EventName().empty());
    EXPECT_EQ(game.CountProblems(), 0);
}
// Bool() runs the test with false and with true; the lambda names these runs Calm and Killed.
INSTANTIATE_TEST_SUITE_P(Trips, Harrowton, testing::Bool(),
                         [](const auto& info) { return info.param ? "Killed" : "Calm"; });

TEST_F(TripsChapter, FinnMayBeFetchedBeforeTheRadio)
{
    Visit("Harrowton", "HT7");
    const SceneObject& cage = Scenes::RequireObject("Goal Spawn");
    GivePriceOf(cage);
    newcomer.Buy(PanelOf(cage));
    newcomer.Use(cage.RequireInChildren<SmartActionObject>());
    game.Run(5);
    const SceneObject& spot = ExpeditionEnterTrigger::Find()->Owner().RequireChild("Spot");
    // First he stays 14 off, where the spot must be active; at 3 it has to go out and then come
    // back within 10.
    newcomer.WalkTo(spot.GetPosition() + Vector3::forward * 14, 0.5f);
    game.Run(3);
    EXPECT_TRUE(spot.IsActive());
    newcomer.WalkTo(spot.GetPosition() + Vector3::forward * 3, 0.5f);
    EXPECT_TRUE(game.RunUntil([&] { return !spot.IsActive(); }, 3));
    EXPECT_TRUE(game.RunUntil([&] { return spot.IsActive(); }, 10));
    // Freeing the farmer alone must not complete the trip, as the radio is still to be fetched.
    EXPECT_TRUE(IsFound("Rescued Farmer") && !Town().IsGoalComplete());

    // The rescue has to survive the restart, for after it only the radio is fetched and the goal
    // must still be complete.
    Restart();
    Follow("Old Radio");
    game.Run(15);
    EXPECT_TRUE(Town().IsGoalComplete());
    EXPECT_EQ(Town().QuestsCompleteCount(), 3);
    EXPECT_TRUE(Reads(TaskOf("Ride Home")));
    newcomer.WalkTo(ExpeditionEnterTrigger::Find()->Owner().RequireChild("Spot").GetPosition(), 0.5f);
    Press("FINISH");
    EXPECT_TRUE(game.RunUntil([] { return Scenes::FindObject("Ride With Finn Picture(Clone)"); }, 10));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(TripsChapter, OnceTheTraderWaitsAtHomeHeIsNoLongerStuckInTheSand)
{
    SkipTo("More Seeds");
    EXPECT_EQ(Ranch().EventName(), "Wagon");
    // The seeds lead to the trader's appearance at home, and from then on the ranch must no longer
    // report the wagon event.
    Give("Seeds", 1); // left from a ride that no task has asked for
    ASSERT_TRUE(game.RunUntil([] { return Place("Trader Waits").IsActiveInHierarchy(); }, 10));
    EXPECT_EQ(Ranch().EventName(), "");
    EXPECT_TRUE(Ranch().EraseSceneProgress());
}

TEST_F(TripsChapter, ADogThatHasComeHomeByItselfIsNoLongerSoughtInHarrowton)
{
    SkipTo("Tech Station");
    Visit("Harrowton", "1");
    auto& crate = Scenes::RequireObject("Buried Tool Crate(Clone)").RequireInChildren<PickUpResource>();
    // Sends the tools straight into his inventory instead of having him dig them out.
    crate.TweenTo(*PlayerRoot::FindPart<CharacterInventory>(), *PlayerRoot::Find());
    game.Run(1);
    UIManager::GetModule<UIExpeditionPopup>()->InstantLeave();
    ASSERT_TRUE(Reaches("World_2"));
    ASSERT_TRUE(game.RunUntil([] { return Place("His Dog").IsActiveInHierarchy(); }, 10));
    EXPECT_EQ(Town().Level(), 2);
    EXPECT_TRUE(Town().EraseSceneProgress());
    // The flag is cleared and the level started again, so that the check after the switching sees
    // only what the dog's second appearance does.
    Town().ResetEraseFlag();
    Town().StartLevel();
    // Off and on repeats what happens when the dog appears. The level rose to 2 the first time and
    // must not go on to 3.
    for (const bool isOn : {false, true}) Place("His Dog").SetActive(isOn); // as at the next start
    EXPECT_EQ(Town().Level(), 2) << "nobody waits for him there";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(TripsChapter, HisDogArrivesInTheSidecarAndRunsHomeAheadOfHim)
{
    game.Start(Files::Read("tests/migrations/valley-0.2.json"));
    Visit("Harrowton", "1");
    Scenes::RequireObject("Overgrown Garage(Clone)").RequireInChildren<BreakableLattice>().PushLattice();
    game.Run(5);
    PlayerRoot::Find()->SetPosition(ExpeditionEnterTrigger::Find()->Owner().GetPosition() + Vector3::forward * 5);
    game.Run(1);
    UIManager::GetModule<UIExpeditionPopup>()->InstantLeave();
    ASSERT_TRUE(Reaches("World_2"));
    game.Run(1);
    const SceneObject& dog = Place("Dog In The Sidecar/Romp/Dog");
    // Two objects show the dog: this one rides in the passenger seat and then runs, while the one
    // under "His Dog" stays hidden until the run is over.
    EXPECT_LT(Distance(dog.GetPosition(), Place("Road Out/Stand/Bike/Chassis/Passenger Seat").GetPosition()), 0.5f);
    const auto isAtHome = [] { return Place("His Dog/Dog").IsActiveInHierarchy(); };
    EXPECT_FALSE(isAtHome());
    ASSERT_TRUE(game.RunUntil(isAtHome, 20));
    // The running dog must end within 0.1 of the place where the other appears, or the change
    // would be seen as a jump.
    EXPECT_LT(Distance(dog.GetPosition(), Place("His Dog").GetPosition()), 0.1f) << "nobody sees it change places";
    Restart();
    EXPECT_TRUE(isAtHome());
}

TEST_F(TripsChapter, WhoIsKilledAsHeLeavesIsSentToTheBikeAgain)
{
    const std::string lastTask = TaskOf("Ride Home");
    OpenLevel(game, "Loneranch", "1");
    game.Run(8);
    newcomer.PlayTask();
    ASSERT_EQ(newcomer.ReadTask(), lastTask);
    UIExpeditionPopup::OnLeave();
    game.Run(1);
    // Saved in the middle of leaving, 1 after it began, so the kill returns him to a state where
    // he has left but not arrived. The task read before must still be the one shown.
    User::GetData().SaveData();
    game.KillAndRestart();
    EXPECT_EQ(newcomer.ReadTask(), lastTask);
}
