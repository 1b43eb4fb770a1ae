/*
 * Plays the journeys between home and the expeditions through the real scenes: setting out by bike
 * or map, the loading screen, the card at the bike and the way home. Most tests put or walk the
 * player to the bike's spot, let frames run, and then look at the active scene, the windows and
 * his position. Loads take game time, so a test has to wait for the arrival before it starts the
 * next journey. Several check that a journey that is refused, held up or broken off leaves him
 * able to move.
 */
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/Camera.hpp"
#include "expeditions/Traveller.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "expeditions/travel/SceneService.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "expeditions/windows/UIExpeditionFade.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/document/GlobalSave.hpp"
#include "shop/window/OfferMood.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/Item.hpp"
#include "support/PressKey.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/LoadingScreenModel.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"

namespace {
class Travel : public Traveller {
protected:
    // The spot that reacts to the player is a child of the trigger, so its position is the one to
    // stand on, not the trigger's own.
    static Vector3 BikeSpot()
    {
        return ExpeditionEnterTrigger::Find()->Owner().RequireInChildren<SmartActionObject>().Owner().GetPosition();
    }
    /// By the bike, or else by the map button.
    void SetOut(bool takesTheBike)
    {
        if (takesTheBike) return PlayerRoot::Find()->SetPosition(BikeSpot());
        UIManager::GetModule<UIExpedition>()->SetEnableButton(true);
        game.Run(0.1);
        Tap("Map");
    }
    /// The picture that the loading screen shows on the way there.
    std::string PictureOnTheWayTo(const std::string& scene)
    {
        Loader().LoadScene(scene);
        const std::string picture =
            Scenes::RequireObject("Loading Screen").RequireChild("Content/View").GetChildren().back()->name;
        game.Run(2);
        return picture;
    }
};
}

TEST_F(Travel, TheBarFillsAndWhatHeGainsBehindItComesAlong)
{
    game.Run(1);
    Loader().LoadScene("scenes/Expedition Farm.json");
    // A load is already running, so this request is logged and dropped, and the first destination
    // stands.
    Loader().LoadScene("Expedition Harrowton");
    EXPECT_EQ(game.CountLogged("когда уже активна загрузка сцены: Expedition Harrowton"), 1);
    EXPECT_FALSE(User::GetInput().IsOn());
    game.Run(0.6);
    // The destination is on file halfway through the load, without its folder and extension.
    EXPECT_EQ(GlobalSave::Read(Files::Read(game.saveFile)).ExternalSaves().saveDatas["Load_Scene"], "Expedition Farm");
    EXPECT_NEAR(RequireShown<Slider>("Bar Behind").GetValue(), 0.5f, 0.05f);
    // The bar behind leads the one in front by a constant 0.03.
    EXPECT_NEAR(RequireShown<Slider>("Bar Behind").GetValue() - RequireShown<Slider>("Bar").GetValue(), 0.03f, 0.001f);
    Give("Wood", 7);
    // 0.6 + 0.45 seconds are not enough and another 0.2 are, so the load takes between 1.05 and
    // 1.25 seconds. That agrees with a bar half full at 0.6.
    EXPECT_FALSE(Reaches("Expedition Farm", 0.45));
    ASSERT_TRUE(Reaches("Expedition Farm", 0.2));
    // Killed without a further save from the test, so the wood given during the load must already
    // have been written by the arrival.
    game.KillAndRestart();
    EXPECT_EQ(Scenes::GetActive(), "Expedition Farm");
    EXPECT_EQ(Carried("Wood"), 7);
    game.Run(1);
    EXPECT_EQ(Ranch().CollectedResources().GetTotalCount(), 0) << "what he has brought is no haul";
}

TEST_F(Travel, WhatCoversTheScreenBetweenTwoScenesIsBlack)
{
    int covers = 0;
    game.Launch();
    // Looks at visible images without a sprite that are at least 720 high, and stops at the first
    // that is not black. Alpha is not looked at, so a cover that is still fading counts too.
    const auto isOver = [&] {
        for (const Element* element : Canvas::GetVisibleElements()) {
            const auto* const cover = element->GetComponent<Image>();
            if (!cover || cover->GetSprite() || cover->GetRect().size.y < 720) continue;
            ++covers;
            const Color color = cover->GetColor();
            if (color.r + color.g + color.b > 0) return true;
        }
        return false;
    };
    EXPECT_FALSE(game.RunUntil(isOver, 5));
    EXPECT_EQ(Scenes::GetActive(), "World_2");
    // Without this the test would also pass if no cover had ever been seen.
    EXPECT_GT(covers, 50);
}

TEST_F(Travel, ASceneThatDoesNotExistEndsAtHome)
{
    Visit("Loneranch", "0");
    Loader().LoadScene("Expedition Moon");
    game.Run(0.3);
    // The saved name must be home again before the load ends, or a restart in between would look
    // for a scene that is not there.
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "World_2");
    EXPECT_TRUE(Reaches("World_2", 2));
}

TEST_F(Travel, AChosenPictureOutlastsTheSceneOnlyWhenItIsSaved)
{
    const auto choose = [](bool isSaved) {
        DiNodeExternal::Get<LoadingScreenModel>()->SetConfig(
            &Assets::Require<LoadingScreenViewConfig>("Ride With Finn"), isSaved);
    };
    game.Run(1);
    // Unsaved, the choice serves for one journey, and the second shows the usual picture. Saved,
    // it even survives the restart below.
    choose(false);
    EXPECT_EQ(PictureOnTheWayTo("Expedition Farm"), "Ride With Finn Picture(Clone)");
    EXPECT_EQ(PictureOnTheWayTo("Expedition Farm"), "Ride Picture(Clone)");
    choose(true);
    Restart();
    EXPECT_EQ(PictureOnTheWayTo("World_2"), "Ride With Finn Picture(Clone)");
}

TEST_F(Travel, HomeIsTheLastSceneThatCanBeOne)
{
    // Builds a service of its own with two possible homes, so each call works the home out afresh
    // from the saved state and the current scene.
    const auto homeOfService = [] {
        SceneService scenes;
        ContentReader().ReadMembers(scenes.GetType(), &scenes, Json::Parse(R"({
            "_mainScene": { "scenePath": "World_2" }, "_vadaderiScene": { "scenePath": "scenes/Expedition Farm.json" } })"));
        scenes.Init();
        scenes.OnDisable();
        return scenes.HomeScene().ScenePath();
    };
    Visit("Loneranch", "0");
    EXPECT_EQ(homeOfService(), "scenes/Expedition Farm.json");
    // Harrowton is neither of the two scenes, so the main one is home.
    Visit("Harrowton", "0");
    EXPECT_EQ(homeOfService(), "World_2");
    // He is still in Harrowton, but now the record decides. Its short name has to match the scene
    // given by its full path.
    SaveServicePrefs::SetString("scene_service", R"({"homeScenePath":"Expedition Farm"})");
    EXPECT_EQ(homeOfService(), "scenes/Expedition Farm.json");
}

TEST_F(Travel, WhoStaysIsPutDownBesideTheBikeAndCanAskAgain)
{
    Visit("Loneranch", "0");
    // The button, the key and the button again: each round only works if the one before put him
    // far enough from the spot for his return to open the card anew.
    for (const bool usesTheKey : {false, true, false}) {
        newcomer.WalkTo(BikeSpot(), 0.5f);
        game.Run(1);
        EXPECT_FALSE(Shown<Text>("RESOURCES FOUND:")) << "there are none yet";
        usesTheKey ? PressKey(Key::Escape) : Tap("STAY");
        game.Run(3);
        EXPECT_FALSE(Shown<Button>("STAY"));
        EXPECT_GT(Distance(Newcomer::Position(), BikeSpot()), 2);
    }

    // Shows the popup but leaves the goal open, so the level he gains below comes from riding home
    // and not from the goal.
    DiNodeExternal::Get<ExpeditionSceneService>()->CompleteMainGoal(/*showPopup*/ true, /*dontCompleteGoal*/ true);
    game.Run(2);
    EXPECT_FALSE(Ranch().IsGoalComplete());
    Press("RIDE HOME");
    // If the button is still there, a second tap must not count the journey twice, which the level
    // of 1 below checks.
    if (const Button* again = Shown<Button>("RIDE HOME")) Tap(*again);
    ASSERT_TRUE(Reaches("World_2"));
    EXPECT_EQ(Ranch().Level(), 1) << "empty-handed, too, and once";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Travel, TheCardAtTheBikeLeavesTheShopAboveItItsCross)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    Visit("Loneranch", "0");
    PlayerRoot::Find()->SetPosition(BikeSpot());
    // The shop opens first and the card comes up under it, so Escape has to close the shop alone
    // and leave the card standing.
    Tap("More Gems"); // before the card opens
    game.Run(2);
    PressKey(Key::Escape);
    game.Run(1);
    EXPECT_FALSE(UI_IAP_Shop::Find()->IsShowed());
    EXPECT_TRUE(Shown<Button>("STAY") && OfferMood::AreCountersLifted());
}

TEST_F(Travel, TheWayHomeIsRedOnlyWhileHeLacksWhatHeCameFor)
{
    Assets::Require<ExpeditionTreasureType>("Smiths Tools").SetComplete(); // found on an earlier trip
    Visit("Harrowton", "1");
    // Pressing STAY puts him down beside the bike, so the card can be opened again by the next
    // call.
    const auto colourOfWayHome = [&] {
        newcomer.WalkTo(BikeSpot(), 0.5f);
        game.Run(1);
        const std::string sprite = ShownButton("RIDE HOME").Require<Image>().GetSprite()->name;
        Press("STAY");
        return sprite;
    };
    // The tools are already marked as found, but that was before this visit, so they do not count
    // as what he came for this time.
    EXPECT_EQ(colourOfWayHome(), "ButtonRed");
    auto& tools = Scenes::RequireObject("Buried Tool Crate(Clone)").RequireInChildren<PickUpResource>();
    // Sends the tools into his inventory as a pickup would, without the digging.
    tools.TweenTo(*PlayerRoot::FindPart<CharacterInventory>(), *PlayerRoot::Find());
    game.Run(1);
    EXPECT_EQ(colourOfWayHome(), "ButtonGreen") << "though the level asks for more";
}

TEST_F(Travel, NoPopupComesOnceHeIsLeaving)
{
    Visit("Loneranch", "0");
    DiNodeExternal::Get<ExpeditionSceneService>()->CompleteMainGoal(/*showPopup*/ true, /*dontCompleteGoal*/ false);
    game.Run(1);
    Loader().LoadScene("World_2");
    // Less than the 1.05 seconds that a load was seen to need above, so he is still on his way
    // when the popup is looked for.
    game.Run(0.9);
    EXPECT_FALSE(Scenes::Require<UIExpeditionPopup>().IsShowed());
}

TEST_F(Travel, ALockedBikeSaysWhyAndLetsHimGo)
{
    Open("Road Out");
    // The lock gets no text of its own; the key set next supplies the line that has to appear.
    ExpeditionEnterTrigger::Find()->SetLocked(true, "");
    ExpeditionEnterTrigger::Find()->SetLocalizationKey("quest_lookout");
    PlayerRoot::Find()->SetPosition(BikeSpot());
    ASSERT_TRUE(game.RunUntil([] { return Reads(TaskOf("Lookout")); }, 2));
    newcomer.WalkTo({36, 0, -17.5f}, 0.4f);
    // Time enough for a departure to show if the lock had let one through. He must be on the
    // ground, and the bike back at its stand.
    game.Run(4);
    EXPECT_EQ(Scenes::GetActive(), "World_2");
    EXPECT_NEAR(Newcomer::Position().y, 0, 0.05f);
    const SceneObject& stand = Place("Road Out").RequireChild("Stand");
    EXPECT_LT(Distance(stand.RequireChild("Bike").GetPosition(), stand.GetPosition()), 0.1f);

    ExpeditionEnterTrigger& bike = *ExpeditionEnterTrigger::Find();
    // Without the message the trigger still has to let him go, so the same walk is repeated.
    ContentReader().ReadMembers(bike.GetType(), &bike, Json::Parse(R"({ "_showLockMesage": false })"));
    PlayerRoot::Find()->SetPosition(BikeSpot());
    game.Run(2);
    newcomer.WalkTo({36, 0, -17.5f}, 0.4f);
    EXPECT_NEAR(Newcomer::Position().y, 0, 0.05f) << "also if it does not say why";

    ExpeditionEnterTrigger::Find()->Debug_Enable();
    newcomer.WalkTo(BikeSpot(), 0.5f);
    // Leaving starts only after the ride, so by then he must already be well along the road.
    ASSERT_TRUE(game.RunUntil([] { return Loader().IsLeaving(); }, 3.3));
    EXPECT_GT(Newcomer::Position().x, 46) << "he has ridden out of the picture";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Travel, TheBarOnTheRoadStopsWhoWalksAndHasRisenWhenTheBikeIsThere)
{
    Open("Road Out");
    const SceneObject& bar = Place("Embankment/Road End/Hinge/Bar");
    PlayerRoot::Find()->SetPosition({41, 0, -15});
    game.HoldStick({1, 0});
    game.Run(2);
    game.ReleaseStick();
    // Where the closed bar stopped him; the ride below is measured against it.
    const float inFrontOfIt = Newcomer::Position().x;
    EXPECT_NEAR(inFrontOfIt, bar.GetPosition().x, 0.8f);
    // The height of the bar's right-hand direction is the sine of its tilt: below 0.1 it lies
    // within 6 degrees of level, above 0.9 it stands steeper than 64. The sign is dropped because
    // it may swing either way.
    EXPECT_LT(std::abs(bar.Right().y), 0.1f);

    PlayerRoot::Find()->SetPosition(BikeSpot());
    // Stops one unit short of where he was held up on foot, so the bar must be open before the
    // bike gets there.
    ASSERT_TRUE(game.RunUntil([&] { return Newcomer::Position().x > inFrontOfIt - 1; }, 3));
    EXPECT_GT(std::abs(bar.Right().y), 0.9f);
}

TEST_F(Travel, AGateIsShutWhileTheBikeIsDisabled)
{
    const SceneObject& stand = game.Add(R"({ "id": "stand", "components": [
            { "ExpeditionEnterTrigger": { "_sm": "@spot", "_collider": "@gate" } } ],
        "children": [ { "id": "spot", "template": "Spot" }, { "id": "gate", "name": "Gate", "components": [ { "BoxCollider": {} } ] } ] })");
    ExpeditionEnterTrigger& bike = stand.Require<ExpeditionEnterTrigger>();
    bike.SetEnable(false); // as its scene does, before the first frame
    game.Run(0.1);
    EXPECT_TRUE(stand.RequireChild("Gate").IsActive());
    // The gate follows at once, with no frame run in between.
    bike.SetEnable(true);
    EXPECT_FALSE(stand.RequireChild("Gate").IsActive());
}

TEST_F(Travel, AFilmThatIsAboutToBeginIsSeenWholeBeforeHeLeaves)
{
    for (const bool takesTheBike : {true, false}) {
        Open("Road Out");
        game.Run(1);
        // A claim lasts as long as its pointer is held. This first one keeps only the way out, as
        // for a film that has yet to start.
        std::shared_ptr<const CameraCutaway> film = CameraCutaway::Take({.wayOut = true});
        SetOut(takesTheBike);
        game.Run(4);
        // The new claim is taken before the assignment lets go of the old one, so there is no
        // moment in which he could slip away.
        film = CameraCutaway::Take({.player = true, .camera = true, .frames = true, .wayOut = true});
        game.Run(4);
        EXPECT_TRUE(Scenes::GetActive() == "World_2" && !Loader().IsLeaving());
        film.reset();
        // At the bike he leaves by himself once the film is over. A tap on the map is forgotten
        // after such a wait, so he has to ask again.
        if (!takesTheBike) {
            game.Run(2);
            EXPECT_FALSE(Loader().IsLeaving()) << "he no longer expects it";
            SetOut(takesTheBike);
        }
        ASSERT_TRUE(Reaches(AsyncLoadScene::MapScene));
        // Brings him home so that the next round starts from the same place.
        Loader().LoadScene("World_2");
        ASSERT_TRUE(Reaches("World_2"));
    }
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Travel, ALookAtHisNewTaskNeitherKeepsHimHereNorComesAsHeLeaves)
{
    for (const bool takesTheBike : {true, false}) {
        Open("Road Out");
        game.Run(1);
        // The condition is met at once, so the look is already waiting out its 0.8 seconds when he
        // sets out.
        game.Add(R"({ "components": [
            { "ConditionValidator": { "_conditionArray": { "Conditions": [ { "EmptyCondition": {} } ] } } },
            { "GameActionOnValidation": { "_events": [
                { "CameraLookAtTween": { "_executeAt": "Start", "_target": "@goal", "_startDelay": 0.8 } } ] } } ],
          "children": [ { "id": "goal" } ] })");
        SetOut(takesTheBike);
        const auto isCameraThere = [] { return CameraHandler::GetInstance().mainCameraFollower->isTweened(); };
        const auto hasLeft = [] { return Scenes::GetActive() == AsyncLoadScene::MapScene; };
        // Ends at whichever comes first, so a look that began before he left would fail the next
        // check.
        ASSERT_TRUE(game.RunUntil([&] { return isCameraThere() || hasLeft(); }, 4));
        EXPECT_TRUE(hasLeft());
        game.Run(1);
        Loader().LoadScene("World_2");
        ASSERT_TRUE(Reaches("World_2"));
    }
}

TEST_F(Travel, WhoCannotLeaveIsBackAtHisStickWithTheWholeScreen)
{
    Open("Road Out");
    game.Run(1);
    PlayerRoot::Find()->SetPosition(BikeSpot());
    const auto& hud = *UIManager::GetModule<UIGame>();
    // The hidden HUD is the sign that the departure has begun; only then are the scenes taken
    // away, so that it breaks off midway.
    ASSERT_TRUE(game.RunUntil([&] { return !hud.IsShowed(); }, 6));
    game.engine->Shared<GameFile>().scenes.clear(); // as if none of them could be read
    ASSERT_TRUE(game.RunUntil([&] { return game.CountLogged("Async = null!"); }, 10));
    game.Run(1);
    EXPECT_TRUE(hud.IsShowed() && !Scenes::Require<CutsceneFrameTransition>().IsShowed());
    // A walk shows that the stick works again, which the windows alone would not.
    newcomer.WalkTo({36, 0, -17.5f}, 0.4f);
}

TEST_F(Travel, WhoRidesOffWhenNoSceneCanBeReadComesBackAndMayTryAgain)
{
    Visit("Loneranch", "0");
    newcomer.WalkTo(BikeSpot(), 0.5f);
    auto& scenes = game.engine->Shared<GameFile>().scenes;
    // Empties the shared list in place and keeps its content, so it can be put back for the second
    // try.
    const auto readable = std::exchange(scenes, {});
    Press("RIDE HOME");
    ASSERT_TRUE(game.RunUntil([&] { return game.CountLogged("Async = null!"); }, 10));
    Arrive();
    EXPECT_TRUE(UIManager::GetModule<UIGame>()->IsShowed());
    EXPECT_FALSE(Scenes::Require<CutsceneFrameTransition>().IsShowed());
    // He must leave the spot first, so that coming back opens the card again.
    newcomer.WalkTo(BikeSpot() + Vector3::forward * 5, 0.5f);

    scenes = readable;
    newcomer.WalkTo(BikeSpot(), 0.5f);
    Press("RIDE HOME");
    ASSERT_TRUE(Reaches("World_2"));
    // Two departures, of which one failed, still make one level.
    EXPECT_EQ(Ranch().Level(), 1);
}

TEST_F(Travel, TheHintForSeedsShowsTheRoadOut)
{
    // The result tells whether there was anything to show: false without a bike, true once the
    // road out is open.
    const auto askForSeeds = [] {
        return DiNodeExternal::Get<Player_FindResources>()->FindAndFocusResource({Item("Seeds")});
    };
    game.Run(1);
    EXPECT_FALSE(askForSeeds()) << "he has no bike yet";
    Open("Road Out");
    ASSERT_TRUE(askForSeeds());
    game.Run(1.8);
    const Vector3 seen = CameraHandler::GetInstance().mainCamera->WorldToViewport(BikeSpot());
    // Viewport coordinates run from 0 to 1, so the spot must be near the middle of the picture.
    EXPECT_LT(Distance(Vector2{seen.x, seen.y}, {0.5f, 0.5f}), 0.15f);
    // The look takes his input away, and it has to come back by itself.
    EXPECT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 5));
}

TEST_F(Travel, TheFadeOfTheMapGivesHimBackBehindABlackScreen)
{
    Visit("Loneranch", "0");
    PlayerRoot::Find()->SetPosition(BikeSpot());
    ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("STAY"); }, 3));
    DiNodeExternal::Get<UIExpedition>()->Fade().Hide(0.5f, /*enableFade*/ true);
    // At 0.4 seconds the half-second fade is still running and he must not have moved; at 0.6 it
    // is over and he stands away from the bike. Moving him earlier would let the jump be seen.
    game.Run(0.4);
    EXPECT_LT(Distance(Newcomer::Position(), BikeSpot()), 1);
    game.Run(0.2);
    EXPECT_GT(Distance(Newcomer::Position(), BikeSpot()), 2);
}
