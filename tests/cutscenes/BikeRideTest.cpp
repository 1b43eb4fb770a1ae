/*
 * Plays the bike rides into and out of an expedition and checks where the player ends up, when he
 * gets the stick back and whether the expedition's level has advanced. Arrive loads a scene and
 * times the ride in, while StandAtTheBike puts him on the spot that opens the popup for leaving.
 * From there the tests choose to stay or to leave, then wait for the next scene to become active.
 * The stick is the measure throughout: it is off while a ride has hold of him.
 */
#include "cutscenes/bike/BikeCutscene.hpp"
#include "engine/data/ContentReader.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "support/ExpeditionLevels.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "upgrades/Builder.hpp"
#include "villagers/village/BikeQueue.hpp"

namespace {
class BikeRide : public Builder {
protected:
    static SceneObject& Bike(std::string_view part)
    {
        return Scenes::RequireObject("Expedition Bike").RequireChild(part);
    }
    static float WayTo(std::string_view part)
    {
        return Distance(PlayerRoot::Find()->GetPosition(), Bike(part).GetPosition());
    }
    static bool HasStick() { return User::GetInput().IsOn(); }
    static UIExpeditionPopup& Popup() { return *UIManager::GetModule<UIExpeditionPopup>(); }

    // Brackets the end of the ride. With 3.4 s the stick is still off 3.1 s after the scene became
    // active and on again at 3.6 s. The distance checks show that he really came from afar and
    // stopped at the mark. A failed ASSERT leaves only this helper, not the test that called it.
    void Arrive(const std::string& scene, double seconds)
    {
        DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(scene);
        ASSERT_TRUE(game.RunUntil([&] { return Scenes::GetActive() == scene; }, 3));
        game.Run(0.2);
        EXPECT_GT(WayTo("Arrival"), 10);
        game.Run(seconds - 0.5);
        EXPECT_FALSE(HasStick());
        game.Run(0.5);
        EXPECT_TRUE(HasStick());
        EXPECT_LT(WayTo("Arrival"), 0.2f);
    }
    void StandAtTheBike()
    {
        PlayerRoot::Find()->SetPosition(Bike("Spot").GetPosition());
        ASSERT_TRUE(game.RunUntil([] { return Popup().IsShowed(); }, 3));
        game.Run(0.4);
    }
};
}

TEST_F(BikeRide, HeArrivesStaysAndLeavesOnceHoweverOftenHeTaps)
{
    Arrive("Expedition Farm", 3.4);
    game.Run(2);
    EXPECT_FALSE(Popup().IsShowed()) << "he stands out of the spot's reach";
    // The first cutscene under "Ride" is the arrival and the last is the exit, which another test
    // picks with back(). Inactive ones have to be included in the search.
    Bike("Ride").GetComponentsInChildren<BikeCutscene>(SceneObject::Search::All).front()->OnPlay();
    game.Run(3.3);
    EXPECT_FALSE(HasStick()) << "a second arrival begins anew";
    game.Run(0.5);
    EXPECT_TRUE(HasStick());

    StandAtTheBike();
    Tap("STAY");
    game.Run(1);
    EXPECT_TRUE(HasStick() && !Popup().IsShowed());

    StandAtTheBike();
    Button& leave = ShownButton("RIDE HOME");
    // Starts a camera hint just before he leaves. When it ends it must neither give the stick back
    // nor pull the camera away from the ride.
    CameraStaticService::ShowTutorCamera(&Bike("Spot"));
    game.Run(1.2); // its end would come during the ride
    leave.Click();
    leave.Click();
    game.Run(2);
    EXPECT_LT(WayTo("Ride/Pivot/Saddle"), 0.01f);
    EXPECT_FALSE(HasStick() || PlayerRoot::Find()->RequireChild("Reach").IsActive());
    ASSERT_TRUE(game.RunUntil([] { return DiNodeExternal::Get<AsyncLoadScene>()->IsLeaving(); }, 4));
    // Leaves once more while the scene is already being left. Together with the double click this
    // makes three attempts, and the level may still rise by just one.
    Popup().InstantLeave();

    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }, 3));
    EXPECT_EQ(ExpeditionTo("Loneranch").Level(), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(BikeRide, TheTownIsReachedTheLongWayAndARestartPlaysNoRide)
{
    Arrive("Expedition Harrowton", 6);
    game.Restart();
    game.Run(0.2);
    EXPECT_TRUE(HasStick());
    EXPECT_LT(WayTo("Arrival"), 0.2f);

    // Without this object there is no ride to play, so leaving has to load the next scene directly
    // instead of waiting for a cutscene to end.
    Bike("Ride/Long Way").SetActive(false);
    StandAtTheBike();
    Tap("RIDE HOME");
    EXPECT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }, 4)) << "he leaves without a ride";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(BikeRide, AnEventIsLeftUndoneUnlessItsLastTreasureComesBeforeHeRides)
{
    for (const bool isFound : {false, true}) {
        OpenLevel(game, "Harrowton", "HT7");
        ASSERT_TRUE(game.RunUntil(HasStick, 8));
        const int level = ExpeditionTo("Harrowton").Level();
        Assets::Require<ExpeditionTreasureType>("Old Radio").SetComplete();
        StandAtTheBike();
        EXPECT_TRUE(Reads("Targets completed: 1/2") && Reads("50%"));
        // Completed only after the popup has shown 1 of 2 targets. Leaving must therefore look at
        // the targets again and not rely on what the popup counted when it opened.
        if (isFound) Assets::Require<ExpeditionTreasureType>("Rescued Farmer").SetComplete();

        Tap("RIDE HOME");
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }, 8));
        // The bool counts as 0 or 1: the level stays as it was with one treasure missing and rises
        // by one when both are found.
        EXPECT_EQ(ExpeditionTo("Harrowton").Level(), level + isFound);
        EXPECT_EQ(game.CountLogged("dont skip"), 1);
        game.Run(1);
    }
}

TEST_F(BikeRide, ARideThatEndsNoLevelLeadsToTheMapOrWithAPassengerHome)
{
    for (const bool hasPassenger : {false, true}) {
        OpenLevel(game, "Loneranch", "0");
        game.Run(4);
        // Takes the exit ride and changes it so that it does not end the expedition. The level
        // stays 0 in both rounds, and only the passenger decides whether the map or the home world
        // follows.
        Component& exit = *Bike("Ride").GetComponentsInChildren<BikeCutscene>(SceneObject::Search::All).back();
        ContentReader().ReadMembers(exit.GetType(), &exit,
                                    Json::Parse(R"({ "_exitInExpedition": false, "_stopOnDelay": true })"));
        Scenes::Require<BikeQueue>().SetIsVillagerEndPath(hasPassenger);
        Popup().Leave();
        game.Run(3.6);
        EXPECT_EQ(Scenes::GetActive(), hasPassenger ? "World_2" : AsyncLoadScene::MapScene);
        EXPECT_EQ(ExpeditionTo("Loneranch").Level(), 0);
        EXPECT_EQ(DiNodeExternal::Get<ExpeditionMapService>()->StartLocation(), LocationType::Loneranch);
    }
    EXPECT_EQ(game.CountProblems(), 0);
}
