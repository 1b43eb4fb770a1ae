/*
 * Plays the world map as a player would, from the first announced trip to zooming, hints and
 * damaged records. A test first arms the tutorial and map services, then opens the map, because
 * the scene acts on what it finds there as it loads. From then on the tests tap, drag and let game
 * time pass, and judge the outcome by where the camera rig stands, what is on screen and what was
 * saved. Waiting times matter: many checks are made in the middle of a flight or a glide, or just
 * after its end.
 */
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Templates.hpp"
#include "engine/platform/Screen.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicator.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "quests/panel/requirements/QuestPanelSlotClickCommand.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "shop/Customer.hpp"
#include "support/Newcomer.hpp"
#include "support/TestBalance.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/widgets/UIResourceSlots.hpp"

namespace {
using enum LocationType;

// The map, its services and its markers are looked up anew at each call, so these shorthands still
// work after a restart or a change of scene. A reference that a test keeps for itself does not
// have that advantage.
class WorldMap : TestBalance, public Customer {
protected:
    static ExpeditionMap3d& Map() { return *DiNodeExternal::Get<ExpeditionMap3d>(); }
    static ExpeditionMapService& Service() { return *DiNodeExternal::Get<ExpeditionMapService>(); }
    static ExpeditionTutorialService& Tutorial() { return *DiNodeExternal::Get<ExpeditionTutorialService>(); }
    static ExpeditionEnergy& Energy() { return Assets::Require<ExpeditionEnergy>("Expedition Energy"); }
    static UIExpeditionLocation& Marker(LocationType type) { return *Map().FindLocation(type); }
    static Camera& Eye() { return *CameraHandler::GetInstance().mainCamera; }
    static Vector3 Rig() { return Map().Rig().Owner().GetPosition(); }
    // Compares the rig with the marker's camera point, not with the marker itself, and allows half
    // a metre.
    static bool IsOver(LocationType type) { return Distance(Rig(), Marker(type).CameraPoint().GetPosition()) < 0.5f; }
    Input& Fingers() { return game.engine->Shared<Input>(); }

    // Needs a scene with the Map button, which it enables itself so that no quest has to do it. A
    // failed ASSERT leaves only this helper; the calling test goes on and fails at its next steps.
    void OpenMap()
    {
        DiNodeExternal::Get<UIExpedition>()->SetEnableButton(true);
        game.Run(0.1);
        Tap("Map");
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == AsyncLoadScene::MapScene; }, 2.5));
        game.Run(1.5);
    }
    void OpenPopupOfRanch()
    {
        // The place is opened before the map is, so its marker can be tapped straight away. No
        // tutorial is armed, so the trip has its normal price.
        Service().AddOpenLocation(Loneranch);
        OpenMap();
        Tap("LONERANCH");
        game.Run(2.5);
        EXPECT_TRUE(IsOver(Loneranch));
        Press("EXPLORE");
    }
    /// As the quest does that sends him out for the first time.
    void ArmFirstTrip()
    {
        // The preset's location is left as it is, and GetLocations then yields Loneranch: the
        // saved record in the first test shows it as openLocations [1].
        ExpeditionTutorialPreset preset;
        preset.enable = preset.cameraToLocation = preset.lockInput = true;
        Tutorial().SetPreset(preset);
        Service().AddOpenLocations(preset.GetLocations());
        Service().SetNewFeatureModel(true, false, {}, true, "LONERANCH");
        Service().SetInfoLocation(Loneranch);
    }
    /// The finger comes down in the sand, and is still there afterwards.
    Vector2 Pull(Vector2 step, int frames)
    {
        Vector2 finger{350, 300};
        Fingers().Press(0, finger);
        // Each move is made after a picture, so the last one needs the extra picture below to be
        // seen. The finger travels step times frames: {20, 20} over 10 frames takes it from (350,
        // 300) to (550, 500). The caller has to release it, at the returned position if the
        // release is not to add a jump.
        for (int i = 0; i < frames; ++i) game.RunFrame(), Fingers().Move(0, finger += step);
        game.RunFrame();
        return finger;
    }
};
}

TEST_F(WorldMap, TheFirstTripIsAnnouncedShownAndFree)
{
    ArmFirstTrip();
    OpenMap();
    // The whole record is compared, so the order of its fields counts too. Places are saved as
    // numbers: infoLocation 1 is the Loneranch that ArmFirstTrip set.
    EXPECT_EQ(SaveServicePrefs::GetString("expedition_map_service"),
              R"({"isNeedShowNewFeatureWindow":true,"resetOnShow":false,"resetOnExit":true,)"
              R"("expeditionName":"LONERANCH","startLocation":0,"infoLocation":1,"openLocations":[1]})");
    game.Run(3);
    EXPECT_TRUE(Reads("NEW EXPEDITION"));
    // The place is already in the list of open ones, yet its marker stays locked as long as the
    // announcement is up.
    EXPECT_FALSE(Marker(Loneranch).IsUnlock());

    Tap("OK");
    game.Run(1.2);
    // The flight begins between 1.2 and 1.5 seconds after OK. Both sides are checked, so a camera
    // that leaves at once fails as well as one that never leaves.
    EXPECT_TRUE(IsOver(Home));
    game.Run(0.3);
    EXPECT_FALSE(IsOver(Home));
    game.Run(4);
    // The argument is worked out before the call, so the whole pull is over when the finger is
    // released.
    Fingers().Release(0, Pull({20, 20}, 10));
    Tap("HOME"); // the map is still locked
    game.Run(1);
    EXPECT_TRUE(IsOver(Loneranch));

    Press("EXPLORE");
    // The tutorial leaves no way but the free trip: the popup can be neither closed nor paid for.
    EXPECT_FALSE(Shown<Button>("Close") || Shown<Button>("GO"));
    Press("GO FOR FREE");
    // Still the full 15, and the trip has used up both the tutorial and its announcement.
    EXPECT_EQ(Energy().Energy(), 15);
    EXPECT_FALSE(Tutorial().Preset().enable);
    EXPECT_TRUE(
        SaveServicePrefs::GetString("expedition_map_service").starts_with(R"({"isNeedShowNewFeatureWindow":false)"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorldMap, WhoHasBroughtTheSeedsMayLookAroundOnTheMap)
{
    SkipTo("More Seeds");
    Give("Seeds", 1);
    game.Run(15);
    // The seeds must have finished the step, or the rest would test the wrong stage of the quests.
    ASSERT_NE(Step().Owner().name, "More Seeds");
    Newcomer(game).ReadTask(); // and close what opens over the map's button
    OpenMap();
    game.Run(4);
    Press("OK");
    game.Run(4);
    const Vector3 before = Rig();
    Fingers().Release(0, Pull({20, 20}, 10));
    // The same pull left the camera in place in the first test, where the input was locked.
    EXPECT_GT(Distance(Rig(), before), 1);
}

TEST_F(WorldMap, TapsAllOverTheScreenDoNotStopTheTutorial)
{
    ArmFirstTrip();
    OpenMap();
    game.Run(3);
    Marker(Factory).FlyHere(); // a flight that is under way when the tutorial wants its own
    Tap("OK");
    // The factors scatter the taps over x from 40 to 1239 and y from 30 to 629: the first lands on
    // (40, 30), the second on (237, 161). At 0.06 seconds each they go on for 3.6 seconds, which
    // covers the start of the tutorial's flight.
    for (int i = 0; i < 60; ++i) { // but for the counters, which open the shop
        const Vector2 pixel{float(40 + i * 197 % 1200), float(30 + i * 131 % 600)};
        Fingers().Press(0, pixel);
        Fingers().Release(0, pixel);
        game.Run(0.06);
    }
    game.Run(4);
    EXPECT_TRUE(IsOver(Loneranch));
    EXPECT_TRUE(Shown<Button>("EXPLORE"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorldMap, AnUnlockedPlaceKeepsItsLookAndItsWindowComesOnce)
{
    ExpeditionTutorialPreset preset;
    preset.enable = preset.cameraToLocation = preset.enableMapFX = true;
    preset.location = Harrowton;
    preset.instantOpenLocations = {Loneranch};
    preset.fxName = "Radio Wave";
    Tutorial().SetPreset(preset);
    // Judging by the record in the first test, the second and fourth arguments are saved as
    // resetOnShow and resetOnExit. Here the window is used up by being shown, whereas ArmFirstTrip
    // keeps it until he leaves.
    Service().SetNewFeatureModel(true, true, {}, false, "HARROWTON");
    Service().SetInfoLocation(Harrowton);
    OpenMap();
    game.Run(4);
    Tap("OK");
    game.Run(6);
    EXPECT_TRUE(Scenes::FindObject("Radio Wave"));
    EXPECT_TRUE(Marker(Loneranch).IsUnlock());
    // This preset does not lock the input, so 50 pixels each way are enough to take the camera off
    // the place.
    Fingers().Release(0, Pull({5, 5}, 10));
    EXPECT_FALSE(IsOver(Harrowton));

    // The restarted map opens over the start location, so the camera is there without a flight.
    Service().SetStartLocation(Harrowton);
    game.Restart();
    game.Run(2);
    EXPECT_FALSE(Reads("NEW EXPEDITION"));
    EXPECT_TRUE(IsOver(Harrowton));
    EXPECT_TRUE(Marker(Harrowton).Owner().RequireChild("Border/Corners/1").IsActiveInHierarchy());
    EXPECT_FALSE(Marker(Harrowton).Owner().RequireChild("Shade/Area").IsActive());
    Press("EXPLORE");
    EXPECT_TRUE(Reads("8"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorldMap, APlaceThatIsOpenFromTheStartMayBeTheFirstThatHeSees)
{
    // Changes the template that the map is made from, so it must come before the scene is loaded;
    // a map that already stands would not get it.
    auto& town = Templates::Require("World Map").RequireChild("Harrowton").Require<UIExpeditionLocation>();
    ContentReader().ReadMembers(town.GetType(), &town, Json::Parse(R"({
        "_isUnlock": true, "_unlockState": { "icon2": "Flamethrower" } })"));
    Service().SetStartLocation(Harrowton);
    // With cameraToLocation left off, the tutorial opens its place but leaves the camera where the
    // map starts.
    ExpeditionTutorialPreset ranch;
    ranch.enable = true;
    Tutorial().SetPreset(ranch);
    Service().AddOpenLocations(ranch.GetLocations());
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == AsyncLoadScene::MapScene; }, 2.5));
    game.Run(1.5);
    EXPECT_TRUE(IsOver(Harrowton));
    EXPECT_EQ(RequireShown<Image>("Pin", Marker(Harrowton).Owner()).GetSprite()->name, "PinHarrowton");
    EXPECT_TRUE(Shown<Button>("EXPLORE"));
    EXPECT_TRUE(Marker(Loneranch).IsUnlock()) << "its quest wants no flight to it";

    // An indicator counts only if its second icon is both on screen and has a sprite. Shown gives
    // null for what is hidden, hence the test before the sprite is asked for.
    const auto isSecondIconShown = [] {
        return std::ranges::any_of(Scenes::FindComponents<UIOffscreenIndicator>(), [](const auto* indicator) {
            const auto* const icon = Shown<Image>("Second", indicator->Owner());
            return icon && icon->GetSprite();
        });
    };
    EXPECT_FALSE(isSecondIconShown()) << "it only points to what is out of view";
    // Takes the camera away from Harrowton, so that its indicator has something to point to.
    Marker(Port).FlyHere();
    game.Run(2.5);
    EXPECT_TRUE(isSecondIconShown());
}

TEST_F(WorldMap, ATripIsPaidOnceAndARestartOpensItsScene)
{
    OpenPopupOfRanch();
    EXPECT_TRUE(Reads("expedition 1") && Reads("you can find:") && Reads("15/15"));
    Tap("GO");
    game.Run(0.1);
    // The second tap comes while the first is still being dealt with. A trip costs 5, so 15
    // becomes 10; paying twice would leave 5.
    Tap("GO");
    game.Run(0.4);
    EXPECT_TRUE(Reads("10/15"));
    EXPECT_EQ(SceneLoadUtility::GetSavedSceneName(), "Expedition Farm");
    // The name of the scene was saved before the trip had loaded, so even a game that is killed
    // now comes back on the trip and not on the map.
    game.KillAndRestart();
    EXPECT_EQ(Energy().Energy(), 10);
    EXPECT_NE(Scenes::GetActive(), AsyncLoadScene::MapScene);
}

TEST_F(WorldMap, TheCardOfAPlaceHasRoomForMoreFinds)
{
    OpenMap();
    // The level gets its event and two more finds before the popup is shown, as the card is filled
    // from them.
    ExpeditionData& town = Assets::Require<ExpeditionData>("Harrowton Expedition");
    town.EnableEvent("HT7"); // which also has a goal
    for (const char* item : {"Stone", "Corn"})
        town.GetExpeditionLevel("HT7")->ResourcesData.AvailableResources.push_back(
            {&Assets::Require<CommonItem>(item)});
    UIManager::GetModule<UIExpeditionPopup>()->Show("", UIExpeditionPopup::TypeScreen::Enter, town);
    game.Run(1);
    const auto& last = RequireShown<UIResourceSlots>("Items").Owner().GetChildren().back()->Require<Element>();
    const auto& go = ShownButton("GO").GetElement();
    // Compares the lower edge of the last slot with the upper edge of the button, both in screen
    // pixels with y growing upwards. The next check keeps the button itself from being pushed off
    // the bottom.
    EXPECT_GT(last.ToScreen(last.GetRect().position).y, go.ToScreen(go.GetRect().Max()).y);
    EXPECT_GT(go.ToScreen(go.GetRect().position).y, 0);
}

TEST_F(WorldMap, ATripNeverCostsMoreThanHeCanHave)
{
    OpenPopupOfRanch();
    // The price goes up to 50 behind the open popup, hence the call after it. He has only 15, and
    // the trip must still start, take those 15 and stop at 0, not below.
    Assets::Require<ExpeditionData>("Loneranch Expedition").Import(TableDataRow("", {{"Energy needed", "50"}}));
    Energy().OnChangeEnergy();
    Tap("GO");
    game.Run(0.4);
    EXPECT_EQ(Energy().Energy(), 0);
}

TEST_F(WorldMap, AMarkerMayTravelAtOnceAndAReplayingPresetOutlastsTheTrip)
{
    ExpeditionTutorialPreset preset;
    preset.enable = preset.cameraToLocation = preset.replayTutorial = true;
    Tutorial().SetPreset(preset);
    for (int trip = 0; trip < 2; ++trip) {
        OpenMap();
        EXPECT_TRUE(game.RunUntil([] { return Map().Rig().IsFlying(); }, 1)) << trip;
        game.Run(5);
        UIExpeditionLocation& ranch = Marker(Loneranch);
        // Set on the live marker, so it has to be done again on each round's new map. With this
        // type EXPLORE starts the trip directly, without the popup and its GO.
        ContentReader().ReadMembers(ranch.GetType(), &ranch, Json::Parse(R"({ "_showType": "EnterExpedition" })"));
        Tap("EXPLORE");
        game.Run(6);
        ASSERT_EQ(Scenes::GetActive(), "Expedition Farm");
    }
    // Both trips were free because the preset was still enabled on the second round; paying 5 for
    // either would show here.
    EXPECT_EQ(Energy().Energy(), 15);
}

TEST_F(WorldMap, TheBarCountsWhatComesBack)
{
    Energy().SpendEnergy(12);
    // The readings fit one unit every 300 seconds. 3496 seconds bring back 11 units with 196
    // seconds over, so 3 becomes 14 and 104 seconds remain. Those run down to 1m:40s while the map
    // opens and the wait goes on.
    game.engine->clock.utc += 3496;
    OpenMap();
    EXPECT_TRUE(Reads("14/15"));
    EXPECT_TRUE(game.RunUntil([] { return Reads("1m:40s"); }, 2));
    // From 14 it fills up to 15 and no further, and a full bar has no timer.
    Energy().RestoreRV();
    game.Run(0.5);
    EXPECT_TRUE(Reads("15/15"));
    EXPECT_FALSE(Shown<Element>("Timer"));
}

TEST_F(WorldMap, WhoLacksEnergyWatchesThreeVideosAndThenPaysGems)
{
    // Leaves 4, one short of the price of 5. The gems are brought to exactly 25, whatever he had.
    Energy().SpendEnergy(11);
    GiveGems(25 - Gems());
    OpenPopupOfRanch();
    for (int video = 0; video < 3; ++video) {
        EXPECT_FALSE(Shown<Button>("GO"));
        Tap("Get Energy");
        ASSERT_TRUE(game.RunUntil([] { return Energy().Energy() == 9; }));
        game.Run(1);
        EXPECT_TRUE(Shown<Button>("GO"));
        // A video raises 4 to 9; spending 5 puts him back to 4, so each round begins with the same
        // lack.
        Energy().SpendEnergy(5);
        game.Run(0.5);
    }
    // After the third video the offer costs 20 gems, which leaves 5 of the 25 and fills the energy
    // up.
    Press("20");
    EXPECT_EQ(Energy().Energy(), 15);
    EXPECT_EQ(Gems(), 5);
    // The quotes are escaped because the event is text inside other JSON. A total of 2 belongs to
    // the second video alone, so it must be found once.
    EXPECT_EQ(CountReported(R"(\"ad_rewarded_restore_energy\",\"currency\":\"none\",\"count\":1,\"total\":2})"), 1);
    EXPECT_TRUE(Shown<Button>("GO"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorldMap, TheLandFollowsTheFingerGlidesOutAndEnds)
{
    OpenMap();
    // The world's origin serves as a mark on the land: where it appears on the screen shows how
    // far the land has moved. 20 steps of {10, 6} should carry it 200 pixels across and 120 up.
    const Vector3 before = Eye().WorldToScreen({});
    const Vector2 finger = Pull({10, 6}, 20);
    game.Run(0.3);
    EXPECT_NEAR(Eye().WorldToScreen({}).x - before.x, 200, 40);
    EXPECT_NEAR(Eye().WorldToScreen({}).y - before.y, 120, 40);
    Fingers().Release(0, finger);
    game.Run(1);

    Fingers().Release(0, Pull({-10, -10}, 8));
    const Vector3 released = Rig();
    game.Run(0.7);
    const Vector3 rest = Rig();
    EXPECT_GT(rest.x, released.x + 2);
    game.Run(1);
    // Exactly equal, not just near: a glide that only gets slower and slower would fail.
    EXPECT_EQ(Rig(), rest);

    const auto glideAfterFlick = [&](int frames, float pixels = 10) {
        Fingers().Release(0, Pull({0, pixels}, frames));
        const Vector3 left = Rig();
        game.Run(0.3);
        // At a steady speed the full second would take the camera over three times as far as its
        // first 0.3 seconds. Less than 1.5 times as far means that it slows down.
        const float inFirstHalf = Distance(Rig(), left);
        game.Run(0.7);
        EXPECT_LT(Distance(Rig(), left), 1.5f * inFirstHalf) << "it fades";
        return Distance(Rig(), left);
    };
    const float shortFlick = glideAfterFlick(3);
    EXPECT_GT(glideAfterFlick(9), 2 * shortFlick) << "metres";
    const Vector2 screen = Screen::Size();
    // The screen and the step both grow threefold, so the finger crosses the same share of the
    // screen. The old size is put back below, as the later pulls are counted in pixels.
    Screen::Set(screen * 3);
    EXPECT_NEAR(glideAfterFlick(3, 30), shortFlick, 0.1f * shortFlick) << "as far on a sharper screen";
    Screen::Set(screen);

    const auto glideAfter = [&](std::initializer_list<double> lastPictures) {
        Map().MoveToLocationInstant(Home); // far from the edge
        Vector2 finger = Pull({0, -5}, 20);
        for (const double picture : lastPictures) {
            // The finger keeps its speed whatever the length of the picture: one of five normal
            // frames moves it 25 pixels instead of 5. The glide should therefore be equally long.
            Fingers().Move(0, finger += Vector2{0, -5} * float(picture / Game::frame));
            game.RunFrame(picture);
        }
        Fingers().Release(0, finger);
        const Vector3 left = Rig();
        game.Run(1);
        return Distance(Rig(), left);
    };
    const float glide = glideAfter({Game::frame});
    EXPECT_NEAR(glideAfter({5 * Game::frame}), glide, 0.1f * glide) << "as far after a late picture";
    EXPECT_NEAR(glideAfter({5 * Game::frame, Game::frame}), glide, 0.2f * glide) << "and after the one that follows";

    // Four pulls of 300 pixels to the left, each with its glide, would go well beyond the land;
    // the rig has to stop at about x 30.
    for (int i = 0; i < 4; ++i) Fingers().Release(0, Pull({-30, 1}, 10)), game.Run(1);
    EXPECT_NEAR(Rig().x, 30, 1.5);
}

TEST_F(WorldMap, AnIndicatorFliesToItsPlaceAndEveryFlightEnds)
{
    OpenMap();
    const auto indicators = Scenes::FindComponents<UIOffscreenIndicator>();
    const auto town = std::ranges::find(indicators, Ref(&Marker(Vadaderi).Owner()), &UIOffscreenIndicator::target);
    ASSERT_NE(town, indicators.end());
    EXPECT_GT(PixelOf(**town).x, Screen::Size().x / 2);
    Tap((*town)->Owner().RequireInChildren<Button>());
    // Asked for while the first flight is under way, this one is refused with a single line in the
    // log, and the camera still arrives at Vadaderi.
    Marker(Home).FlyHere();
    EXPECT_EQ(game.CountLogged("DragTransform еще не завершил движение"), 1);
    game.Run(3);
    EXPECT_TRUE(IsOver(Vadaderi));
    EXPECT_TRUE(Reads("COMING SOON"));

    bool hasArrived = false;
    // The target lies far outside the land, so the rig cannot get there. The flight must still end
    // and call back, or whoever waits for it would wait forever.
    Map().Rig().MoveTo(Vector3{200, 0, 0}, false, [&] { hasArrived = true; });
    game.Run(1.6);
    EXPECT_TRUE(hasArrived && IsOver(Vadaderi) && !Map().Rig().IsFlying());
}

TEST_F(WorldMap, EachMarkerShowsAtItsCameraPointOnAnyScreenAndZoom)
{
    Service().AddOpenLocations({Loneranch, Harrowton});
    OpenMap();
    for (const Vector2 screen : {Vector2{1280, 720}, Vector2{1560, 720}, Vector2{720, 1560}})
        for (const float wheel : {-20, 20}) {
            Screen::Set(screen);
            Map().MoveToLocationInstant(Home);
            game.Run(0.6);
            // Turned far enough to reach the end of the zoom either way, which is an angle of 44
            // for -20 and 34 for 20. The markers are then looked at from both extremes.
            Fingers().Wheel(screen / 2, wheel);
            game.Run(1.5);
            EXPECT_NEAR(Eye().fieldOfView, wheel < 0 ? 44 : 34, 0.1);
            for (const auto& marker : Map().Locations()) {
                Map().MoveToLocationInstant(marker->GetLocationType());
                game.Run(0.4);
                // A scale of 1 means the board is fully open once the camera stands at the
                // marker's point.
                EXPECT_EQ(marker->Owner().RequireChild("Board/Unlocked").GetLocalScale().x, 1)
                    << marker->Owner().name << " on " << screen.x << ", wheel " << wheel;
            }
        }
    Map().MoveToLocationInstant(Home);
    game.Run(0.4);
    Tap("RETURN");
    game.Run(2);
    EXPECT_EQ(Scenes::GetActive(), "World_2");
}

TEST_F(WorldMap, TwoFingersZoomAsFarAtEveryFrameRateAndDoNotDrag)
{
    OpenMap();
    const auto zoom = [&](float spread, int pictures) {
        Vector2 left{250, 300}, right{1000, 300};
        Fingers().Press(0, left), Fingers().Press(1, right);
        // Both fingers move equally far in opposite directions, so their middle stays put. With a
        // spread of -4 over 40 pictures the gap shrinks from 750 to 430 pixels; with 4 it grows to
        // 1070.
        for (int i = 0; i < pictures; ++i)
            game.RunFrame(), Fingers().Move(0, left -= {spread, 0}), Fingers().Move(1, right += {spread, 0});
        Fingers().Release(0, left), Fingers().Release(1, right);
        game.Run(1.5);
        return Eye().fieldOfView;
    };
    for (const auto& [spread, angle] : {std::pair{-4.f, 44}, {4.f, 34}}) {
        EXPECT_NEAR(zoom(spread, 40), angle, 0.1);
        EXPECT_TRUE(IsOver(Home));
    }
    const float angle = zoom(-4, 15);
    // Has to stop short of the limit of 44, or the comparison below would hold at any frame rate.
    EXPECT_LT(angle, 43);
    zoom(4, 40);
    // 45 pictures of a third of the length last as long as 15 normal ones, although the fingers
    // travel three times as far. An equal angle shows that time counts, not the number of
    // pictures.
    game.frameLength = Game::frame / 3;
    EXPECT_NEAR(zoom(-4, 45), angle, 1);
}

TEST_F(WorldMap, TheQuestOfHomeAndItsItemsLeadToTheirPlaces)
{
    game.Run(2);
    SkipTo("Loneranch");
    // Without the tutorial and its window nothing but the hint can move the camera.
    Tutorial().ResetPreset();
    Service().SetNewFeatureModel(false, false, {}, false, "");
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
    game.Run(3);
    Tap("Hint");
    game.Run(3);
    EXPECT_TRUE(IsOver(Loneranch));
    // Goes back first, otherwise the command could do nothing and the last check would still pass.
    Map().MoveToLocationInstant(Home);

    // Made by its registered name, as data would ask for it. The cast to a reference throws if
    // that name gives another type.
    const std::unique_ptr<Object> made(TypeInfo::Find("SMH_QuestPanelSlot_MapVariant_Click_Command")->create());
    auto& command = dynamic_cast<QuestPanelSlotClickCommand&>(*made);
    EXPECT_FALSE(command.IsAvailable(*Item("Plank")));
    command.Click(*Item("Seeds"));
    game.Run(3);
    EXPECT_TRUE(IsOver(Loneranch));
}

TEST_F(WorldMap, TheHintLeadsToWhatIsLeftToDo)
{
    const struct {
        const char* step;
        LocationType from, to;
    } hints[] = {{"Green Valley", Home, Loneranch}, {"More Seeds", Home, Loneranch}, {"Tech Station", Loneranch, Home}};
    Assets::Require<ExpeditionTreasureType>("Smiths Tools").SetComplete();
    for (const auto& hint : hints) {
        SkipTo(hint.step);
        PanelOf(Place("Tree Panel")).Restore(2); // the next level costs seeds
        Give("Wood", 1);                         // the quest panel looks at the price again
        game.Run(1);
        Tutorial().ResetPreset();
        Service().SetNewFeatureModel(false, false, {}, false, "");
        DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
        game.Run(3);
        // Every row starts away from its goal, so a hint that does nothing is noticed.
        Map().Rig().MoveTo(Marker(hint.from).CameraPoint(), /*instant*/ true);
        Tap("Hint");
        game.Run(3);
        EXPECT_TRUE(IsOver(hint.to)) << hint.step;
        // The next round needs the tree panel again, so it has to leave the map.
        Scenes::Load("World_2");
        game.Run(3);
    }
}

TEST_F(WorldMap, DamagedRecordsLeaveAMapThatCanBeUsed)
{
    // Puts the damaged record in at each save, so that a sound one written meanwhile does not
    // replace it for good.
    SaveServicePrefs::onSaveCallback.Add(&Service(), [] {
        SaveServicePrefs::SetString("expedition_map_service", R"({"startLocation":77,"openLocations":[-1]})");
    });
    ExpeditionTutorialPreset preset;
    preset.enable = preset.cameraToLocation = preset.lockInput = true;
    preset.location = LocationType(9);
    Tutorial().SetPreset(preset);
    OpenMap();
    game.Run(5);
    // Bad values are reported here, unlike in the other tests, but they must not keep the player
    // from a place he can explore.
    EXPECT_EQ(game.CountProblems(), 2);
    EXPECT_TRUE(Shown<Button>("EXPLORE"));
}
