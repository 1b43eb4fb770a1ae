/*
 * Puts mills and other buildings with small pieces of JSON into a running game and checks what
 * goes along with their upgrade panels: locks, fences, decor, zones, labels, bars and timers. Most
 * tests bind a building, stand the hero at it or walk him away, buy or raise a level, let time
 * pass and then read the screen or the panel. A restart clears the scene, so the building has to
 * be bound again with the same save key before its restored state can be read. A level under way
 * is usually ended with FullSkip on its timer instead of waiting.
 */
#include "buildings/decor/BuildingDecorObject.hpp"
#include "buildings/houses/PlayerHouse.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "upgrades/Mills.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"

using Companions = Mills;

TEST_F(Companions, ALockedPanelSaysWhyInPlaceOfOpening)
{
    const SceneObject& mill = AddMill({.panel = R"("_isLocked": true, "_lockMessage": "Not yet")"});
    int messages = 0;
    // Counts how often the panel tells of its lock. The count must go from 1 to 2 within 1.5 s
    // while he just stands there, so the message repeats without a new visit.
    PanelOf(mill).onLockMessgageShow.Add(&mill, [&] { ++messages; });
    StandAt(mill);
    EXPECT_TRUE(Reads("Not yet") && !Shown<Button>("Buy"));
    EXPECT_EQ(messages, 1);
    game.Run(1.5);
    EXPECT_EQ(messages, 2);

    // He has not moved, so the panel itself must notice that it is unlocked and open its offer.
    PanelOf(mill).SetLockState(false);
    game.Run(1);
    EXPECT_TRUE(Shown<Button>("Buy"));
}

TEST_F(Companions, APanelThatHangsAtTheCameraComesBackToItsBoard)
{
    const SceneObject& mill = AddMill({.panel = R"("_useDynamicPos": true)"});
    const SceneObject& face = PanelOf(mill).RequiredResource()->Owner();
    // Kept before the first visit, as the face changes its parent while the panel is open. Both
    // visits must bring it back to this one.
    const SceneObject* const home = face.GetParent();
    WalkAway();
    game.Run(1); // it rests for 2 s after its load
    // The second visit shows that the face can leave its board again after it has returned.
    for (int visit = 0; visit < 2; ++visit) {
        StandAt(mill);
        EXPECT_EQ(face.GetParent(), &Camera::Main()->Owner());
        const Vector3 hero = Camera::Main()->WorldToScreen(PlayerRoot::Find()->GetPosition());
        // Compared in pixels and only sideways: the button must be more than 200 to the left or
        // right of him.
        EXPECT_GT(std::abs(PixelOf(ShownButton("Buy")).x - hero.x), 200) << "it covers him";
        WalkAway();
        EXPECT_FALSE(PanelOf(mill).IsShow());
        EXPECT_EQ(face.GetParent(), home);
    }
    StandAt(mill);
    // The face hangs below the camera at this moment and not below the mill, so destroying the
    // mill does not take it along by itself. The mill must not be used after this line.
    PanelOf(mill).Owner().GetParent()->DestroyNow();
    EXPECT_FALSE(Shown<Button>("Buy")) << "it has outlived its place";
}

TEST_F(Companions, AMillThatSellsItsFirstLevelAgainAndAgainStandsAfterARestart)
{
    // With this setting a purchase does not raise the level, so all seven sell the first one and
    // the level is still 0 at the end. The building must stand nevertheless.
    const Extras extras{.panel = R"("_settings": { "noUpLevelOnUpgrade": true })"};
    const SceneObject& mill = AddMill(extras);
    for (int purchase = 0; purchase < 7; ++purchase) Raise(mill);
    // The second start reads what was saved after the first, so a state that is lost only by
    // loading and saving again is found as well.
    for (int start = 0; start < 2; ++start) {
        game.Restart();
        const SceneObject& restored = AddMill(extras);
        EXPECT_TRUE(restored.Require<Building>().IsBuilding());
        EXPECT_EQ(PanelOf(restored).CurrentLevel(), 0);
    }
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Companions, DecorStandsDuringALevelUpAlsoAfterARestartAndGrassStays)
{
    // One patch of grass that starts out disabled. It is put in twice below, so the count can go
    // from 0 over 1 to 2.
    const std::string patch =
        R"({ "components": [ { "ShowGrassMesh": { "_enabled": false, "_durationRange": [0.2, 0.4] } },
        { "ModelRenderer": { "_model": "Crate" } } ] })";
    // The decor is listed twice on purpose: the test still expects a single set to stand.
    const Extras extras{.components = R"({ "ShowBuildingDecor": { "_checkStateOnStart": true, "_building": "@mill",
        "_showOnStartUpgrade": true, "_upgradePanels": ["@mill/Panel"], "_upgradableItem": "@mill",
        "_decorObjects": ["Site Decor", "Site Decor"] } })",
                        .children = R"({ "name": "Grass", "components": [ { "GrassBuildUpgradeLevels": {} } ],
        "children": [)" + patch + "," +
                                    patch + "] }"};
    const auto countSets = [] { return Scenes::FindComponents<BuildingDecorObject>().size(); };
    const auto countPatches = [](const SceneObject& mill) {
        return std::ranges::count_if(mill.RequireChild("Grass").GetChildren(), &SceneObject::IsActive);
    };
    const SceneObject& mill = AddMill(extras);
    Raise(mill);
    EXPECT_EQ(countPatches(mill), 0);
    Raise(mill);
    EXPECT_EQ(countPatches(mill), 1);
    // This starts the third level and leaves it under way, unlike the two raises before it. Decor
    // belongs to just this time, and the restart below falls into it.
    PanelOf(mill).DebugBuy();
    game.Run(1);
    EXPECT_EQ(countSets(), 1u);
    SceneObject& tools = Scenes::Require<BuildingDecorObject>().Owner();
    // A piece passes if its top is above the height at which the set stands, so it may reach into
    // the ground but not vanish in it.
    for (const auto* piece : tools.GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly))
        EXPECT_GT(piece->GetBounds().Max().y, tools.GetPosition().y) << piece->Owner().name << " lies under the ground";

    game.Restart();
    const SceneObject& restored = AddMill(extras);
    // The level is still under way after the restart: the set is there again, and the grass shows
    // the one patch of the levels that are done, not yet the second.
    EXPECT_EQ(countSets(), 1u);
    EXPECT_EQ(countPatches(restored), 1);
    // Ending the level swaps the two: the set goes from 1 to 0 and the patches from 1 to 2.
    TimerOf(restored).FullSkip();
    game.Run(1);
    EXPECT_EQ(countSets(), 0u);
    EXPECT_EQ(countPatches(restored), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Companions, AFenceOfAnyShapeKeepsHimOutAtEachLevel)
{
    // Three ways to make a fence: pieces of its own with no new walls spawned, a straight line
    // between two points, and a placement with wider offsets. The members are pasted into the
    // template's overrides, and the holder's text must therefore end with a comma, as its panels
    // follow it.
    const struct {
        std::string id, pieces, holder = "";
    } fences[] = {{"own",
                   R"("Pieces:SceneObject": { "children": [ { "template": "Fence Piece", "position": [-5, 0, -5] },
                       { "name": "East", "position": [5, 0, 0], "children": [ { "template": "Fence Piece", "position": [0, 0, 5] } ] } ] })",
                   R"("_dontSpawnNewWalls": true, )"},
                  {"straight", R"("Pieces:ObjectPlacement": { "_gridDimensions": [0, 0], "_points": [
                       { "localPos": [-6, 0, -5] }, { "localPos": [6, 0, -5] } ] })"},
                  {"wide", R"("Pieces:ObjectPlacement": { "_offsetX": 2, "_offsetZ": 1.5 })"}};
    for (const auto& [id, pieces, holder] : fences) {
        const std::string fence = R"({ "name": "Outer", "template": "Building Fence", "set": { )" + pieces +
                                  R"(, "Pieces:BuildingWallsHolder": { )" + holder + R"("_panels": ["@)" + id +
                                  R"(/Panel"] } } })";
        SceneObject& mill = Bind(Mill(id, 0, {.children = fence}));
        // Counts the active models below the outer fence, so 0 means that it is hidden or gone,
        // whichever way it was made.
        const auto countShown = [&] {
            const auto& outer = mill.RequireChild("Outer");
            return outer.GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly).size();
        };
        // The first level is raised outside the loop, which then checks the fence during the
        // second and third.
        Raise(mill);
        for (int level = 2; level <= 3; ++level) {
            SCOPED_TRACE(id + " fence, level " + std::to_string(level));
            // He has to be outside before the level begins, or the fence would close around him.
            WalkAway();
            PanelOf(mill).DebugBuy();
            game.Run(2);
            EXPECT_GE(countShown(), 2u);
            // Pushes him towards the mill for 2 s. Without a fence in his way he would come
            // further than the limit of -35 checked below.
            game.HoldStick({0, 1});
            game.Run(2);
            game.ReleaseStick();
            EXPECT_LT(PlayerRoot::Find()->GetPosition().z, -35);
            TimerOf(mill).FullSkip();
            game.Run(1);
            EXPECT_EQ(countShown(), 0u);
        }
        // The next mill is bound with the same offset, so this one has to go first.
        mill.DestroyNow();
    }
}

TEST_F(Companions, AZoneIsOffDuringALevelUpHoweverSoonThatBeginsAndOneOfTypeNoneAlways)
{
    // The type serves as the save key as well, which keeps the two buildings apart in the save.
    for (const std::string type : {"NotZeroLevel", "None"}) {
        SceneObject& mill = Bind(R"({ "saveKey": ")" + type + R"(", "template": "Building", "position": [0, 0, -30],
            "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
                "Building": { "_recipe": "Pickaxe Bench", "interactiveZoneShowType": ")" +
                                 type + R"(" },
                "UpgradableItem": { "_upgradeLevels": [ { "levelTemplate": "Column" }, {} ] } } })");
        const SceneObject& zone = mill.RequireChild("Zone");
        Raise(mill);
        // The second level is bought right after the first is raised, without letting the game run
        // in between, so a zone that is switched on late by the first level would show up here.
        PanelOf(mill).DebugBuy();
        game.Run(1);
        EXPECT_FALSE(zone.IsActive()) << type;
        TimerOf(mill).FullSkip();
        game.Run(1);
        // After the level the zone comes back for NotZeroLevel, while for None it has to stay off.
        EXPECT_EQ(zone.IsActive(), type != "None");
    }
}

TEST_F(Companions, TheLabelCountsLevelsAsItsSettingsAsk)
{
    const SceneObject& mill = AddMill({.panel = R"("_settings": { "addLevelInfo": 2 }, "_expandedStatePreset": {
        "_defaultStatus": { "addLabelLevelRange": true, "syncLevelRecipe": "Kitchen Levels",
            "useCustomLevelText": true, "currentLevelPrefixText": "Tier " } })"});
    PanelOf(mill).UpdateContent(1, true);
    StandAt(mill);
    const auto countLevels = [](const char* recipe) { return Assets::Require<UpgradeRecipe>(recipe).Slots().size(); };
    // The label's total spans two recipes, the mill's and the one it is synced with. Counting
    // their slots here keeps the test valid when a recipe gets longer.
    const std::size_t levels = countLevels("Pickaxe Bench") + countLevels("Kitchen Levels");
    EXPECT_TRUE(Reads("Mill") && Reads("Tier 1") && Reads("4/" + std::to_string(levels)));

    // This one has a translation key but no prefix text, so the words before the number can only
    // come from the translation.
    const SceneObject& other = Bind(Mill("other", 20, {.panel = R"("_expandedStatePreset": { "_defaultStatus": {
        "useCustomLevelText": true, "localizationCurrentLevelText": "expedition_popup_expedition_level" } })"}));
    PanelOf(other).UpdateContent(1, true);
    StandAt(other);
    EXPECT_TRUE(Reads("expedition 1")) << "a translation is enough";
}

TEST_F(Companions, AnOfferThatAlwaysShowsStaysBesideTheBarAndSellsTheNextLevel)
{
    const SceneObject& mill = AddMill({.panel = R"("_settings": { "delayShowAfterUpgrade": 0, "showPopup": true },
        "_expandedStatePreset": { "_stateEnable": "Show" })"}); // and a mill has nothing to tell in a popup
    // What is on show as a pair: the sale and the bar. During a level both are expected, after it
    // the sale alone.
    const auto seen = [] { return std::pair(bool(Shown<Element>("Sale")), bool(Shown<Element>("Bar"))); };
    PanelOf(mill).SetLevel(1, false, false);
    PanelOf(mill).SkipConditions(true);
    // Both prices are handed out beforehand, so at no point in the loop is he short of a good, and
    // a Get Missing button would be wrong.
    for (const int level : {1, 2}) GivePriceOf(*PanelOf(mill).GetRecipe(), level);
    for (const int level : {1, 2}) {
        BuyAt(mill);
        game.Run(1);
        EXPECT_EQ(seen(), std::pair(true, true)) << level;
        EXPECT_FALSE(Shown<Button>("Get Missing")) << "he has paid for it";
        // Updating the content while the level runs must not bring back the price that he has paid
        // already.
        PanelOf(mill).UpdateContent(); // as whatever he finds does
        EXPECT_FALSE(Shown<Element>("Price"));
        TimerOf(mill).FullSkip();
        game.Run(1);
        EXPECT_EQ(seen(), std::pair(true, false)) << level;
    }
}

TEST_F(Companions, ALockMayStayHiddenWhileAnythingElseIsMissing)
{
    const SceneObject& mill = AddMill({});
    const auto comingSoon = MakeOwned<CustomCondition>();
    comingSoon->SetPreset(CustomCondition::TypePreset::ComingSoon);
    // Two locks on the first level: one that is coming soon, and one that asks for a level of the
    // kitchen. While the second is open, only that one may be read.
    PanelOf(mill).AddConditions(0, {comingSoon, IUP_Condition::FromCell("CheckUpgradePanelLevel", "Kitchen", "2")});
    StandAt(mill);
    EXPECT_TRUE(Reads("lvl 2") && !Reads("COMING SOON"));
    // Meets the second lock by changing the kitchen's stored level alone. The panel then has to be
    // updated to show the lock that remains.
    PanelOf(Place("Kitchen")).SetOnlyDataLevel(2);
    PanelOf(mill).UpdateContent();
    EXPECT_TRUE(!Reads("lvl 2") && Reads("COMING SOON"));
}

TEST_F(Companions, ALockNamesTheLevelThatHisToolNeeds)
{
    const SceneObject& mill = AddMill({});
    PanelOf(mill).AddConditions(0, {IUP_Condition::FromCell("CheckPlayerHasEquipment", "Pickaxe", "2")});
    StandAt(mill);
    EXPECT_TRUE(Shown<Element>("Locks") && Reads("lvl 2"));
    // The stored level counts from 0 and the lock from 1, so a stored 1 meets the lock that reads
    // "lvl 2".
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->SetLevel(1);
    PanelOf(mill).UpdateContent();
    EXPECT_FALSE(Shown<Element>("Locks")) << "so his bench calls it, too";
}

TEST_F(Companions, ALockShowsItsPlaceAsSoonAsThatIsThere)
{
    const SceneObject& mill = AddMill({});
    PanelOf(mill).AddConditions(0, {IUP_Condition::FromCell("CheckUpgradePanelLevel", "Kitchen", "1")});
    StandAt(mill);
    // Looks for the mark below the locks only, as the slots of a price can have one of the same
    // name.
    const auto* const padlock = Shown<Element>("Missing", RequireShown<Element>("Locks").Owner());
    ASSERT_TRUE(padlock);
    TapAt(PixelOf(*padlock));
    EXPECT_FALSE(PlayerCameraPoint::IsCameraAway()) << "there is only bare ground";
    Open("Kitchen");
    // The same padlock is tapped again after the kitchen has come, so the lock must look for its
    // place at the tap and not keep the answer from the time when there was none.
    TapAt(PixelOf(*padlock));
    EXPECT_TRUE(PlayerCameraPoint::IsCameraAway());
}

TEST_F(Companions, ALockSaysWhatItsDesignerWritesAndLeadsToTheHighestPanelOfItsKind)
{
    const SceneObject& mill = AddMill({});
    // Both benches get the same type, so the lock's link fits two panels and has to choose between
    // them by level.
    for (const char* bench : {"Pickaxe Bench", "Hoover Bench"}) PanelOf(Open(bench)).SetType(UPEnumType::Greenhouse);
    // The text is given twice, as a plain description and as a translation key. The translation
    // has to win, and the key itself must not be seen.
    PanelOf(mill).AddConditions(0, {Read<CustomCondition>(R"({ "_uniqueKey": "radio", "_linkObjSMH": "Greenhouse",
        "_icon": "Hen", "_description": "Radio", "_localizationKey": "shop_skip", "_tooltip": "Ask the radio" })")});
    const std::string benches[] = {"Pickaxe Bench", "Hoover Bench"};
    for (int level = 1; level <= 2; ++level) {
        // The first round sets the Pickaxe Bench to 1, the second sets the Hoover Bench to 2 while
        // the other keeps its 1. The target therefore changes, and a choice made once and kept
        // would fail.
        const SceneObject& highest = Place(benches[level - 1]);
        PanelOf(highest).SetOnlyDataLevel(level);
        StandAt(mill);
        PanelOf(mill).UpdateContent();
        EXPECT_TRUE(Reads("SKIP") && Reads("Ask the radio") && !Reads("shop_skip"));
        Tap(RequireShown<Element>("Locks").Owner().RequireInChildren<UP_ResourceSlot>());
        game.Run(1.5);
        // Where the middle of the view meets the ground, so that the distance tells what the
        // camera looks at and not where it hangs.
        const Vector3 seen = CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), 0);
        EXPECT_LT(Distance(seen, PanelOf(highest).Owner().GetPosition()), 3) << highest.name;
        game.Run(3);
    }
}

TEST_F(Companions, ATimeOfItsOwnHoldsALevelBackAndAFreeOneEndsWithoutAVideo)
{
    // The panel's own timer gives 30 s to a level for which the recipe has none, so after 2 s the
    // level must still be 0.
    const Extras extras{.set = R"("Panel:UP_Timer": { "OverrideTimer": 30 },
        "Panel:CheckIsFreeRecipeProcessTimer": { "_useOverrideSetFree": true })"};
    const SceneObject& mill = AddMill(extras);
    PanelOf(mill).DebugBuy();
    game.Run(2);
    EXPECT_EQ(PanelOf(mill).CurrentLevel(), 0) << "although the recipe gives this level no time";

    game.Restart();
    // The 30 s are left out this time. If the level is still held back, the time comes from the
    // save and not from the settings.
    const SceneObject& restored =
        AddMill({.set = R"("Panel:CheckIsFreeRecipeProcessTimer": { "_useOverrideSetFree": true })"});
    game.Run(2);
    EXPECT_EQ(PanelOf(restored).CurrentLevel(), 0);
    const int videos = CountReported("ad_rewarded");
    // Uses up what he may skip by video, so that the skip below can only work because this one is
    // free. The reported videos are counted before it and must not grow.
    auto& uses = *VideoCountGroupService::FindGroup(VideoCountGroupService::GroupType::SkipTime);
    while (uses.GetRemainingCount() > 0) uses.Count();
    StandAt(restored);
    Press("SKIP");
    Press("For Video");
    game.Run(1);
    EXPECT_EQ(PanelOf(restored).CurrentLevel(), 1);
    EXPECT_EQ(CountReported("ad_rewarded"), videos);
}

TEST_F(Companions, ABarMayCloseAndItsTimeMayRestWhileHeIsAway)
{
    // The bar may fold up after a delay, and its time stands still while the game is closed.
    const Extras extras{.panel = R"("_settings": { "instantCollapse": false, "updateOutOfScene": false })"};
    const SceneObject& mill = AddMill(extras);
    PanelOf(mill).SetLevel(1, false, false);
    PanelOf(mill).DebugBuy();
    WalkAway();
    EXPECT_FALSE(PanelOf(mill).IsShow());
    // Both numbers have to be taken before the engine is reset, as the clock and the timer go with
    // it.
    const float left = TimerOf(mill).RemainingTimeFloat();
    const double closed = game.engine->clock.utc;
    game.engine.reset();

    // The game starts 1000 s later, yet the timer must have about as much left as before. The
    // tolerance of 1.2 s leaves room for the time that passes in binding and starting.
    StartAt(closed + 1000);
    const SceneObject& restored = AddMill(extras);
    EXPECT_NEAR(TimerOf(restored).RemainingTimeFloat(), left, 1.2);
    StandAt(restored);
    EXPECT_TRUE(PanelOf(restored).IsShow() && PanelOf(restored).IsProcessUpdate());

    TimerOf(restored).FullSkip();
    game.Run(1);
    PanelOf(restored).SkipConditions(true);
    PanelOf(restored).DebugBuy();
    WalkAway();
    TimerOf(restored).FullSkip();
    // He is away when the level ends, so for 600 frames the panel must not open. It is checked
    // after each one, to catch even a short flash.
    for (int frames = 0; frames < 600; ++frames) {
        game.RunFrame();
        ASSERT_FALSE(PanelOf(restored).IsShow()) << "the next level is offered to nobody, after " << frames;
    }
    // The level was set to 1 and two purchases were completed: 1, 2, 3.
    EXPECT_EQ(PanelOf(restored).CurrentLevel(), 3);
}

TEST_F(Companions, ThePriceOfTheNextLevelLeavesHimTimeToLookAtTheLastOne)
{
    // The next price may come up only 10 s after a level is done. The waits below add up to that:
    // still closed after 1 + 6 = 7 s, open after 3 more.
    const SceneObject& mill = AddMill({.panel = R"("_settings": { "delayShowAfterAnyUpgrade": 10 })"});
    SceneObject& other = Bind(Mill("other", 20, {}));
    StandAt(mill);
    EXPECT_TRUE(PanelOf(mill).IsShow()) << "nothing has been built yet";

    Raise(mill);
    // The lock is held for the first of these seconds. Releasing it must not open the panel early.
    PanelOf(mill).SetLockActivate(true); // as a film does
    game.Run(1);
    PanelOf(mill).SetLockActivate(false);
    game.Run(6);
    EXPECT_FALSE(PanelOf(mill).IsShow());
    game.Run(3);
    EXPECT_TRUE(PanelOf(mill).IsShow());

    Raise(mill);
    // Leaving and coming back ends the wait, since he then comes for the offer.
    WalkAway();
    StandAt(mill);
    EXPECT_TRUE(PanelOf(mill).IsShow()) << "he has come back for it";

    PanelOf(mill).SetLockActivate(true);
    // The level is done at another building this time, and the delay must hold for this panel,
    // too: closed after 7 s and open after 10.
    Raise(other);
    PanelOf(mill).SetLockActivate(false);
    game.Run(7);
    EXPECT_FALSE(PanelOf(mill).IsShow());
    game.Run(3);
    EXPECT_TRUE(PanelOf(mill).IsShow());
}

TEST_F(Companions, ATimerMayAskForNoVideoOrTakeNone)
{
    const std::string video = R"("AdPlacementKey": "ad", "_rewardTimerSkip": 3)";
    // The fields are the members, whether the skip is free, the seconds left, the uses counted and
    // the problems logged. With a video, 3 of the 10 s are taken off and one use is counted, which
    // leaves 7. A free skip or a disabled ad ends the timer without a use, and a cancelled one
    // leaves all 10. Without a placement the timer ends as well, but one problem is logged.
    const std::tuple<std::string, bool, float, int, int> cases[] = {{video, false, 7, 1, 0},
                                                                    {video, true, 0, 0, 0},
                                                                    {video + R"(, "_disableAD": true)", false, 0, 0, 0},
                                                                    {video + R"(, "_cancelAd": true)", false, 10, 0, 0},
                                                                    {"", false, 0, 0, 1}};
    for (const auto& [members, isFree, left, uses, problems] : cases) {
        // Problems are counted from the log, so each case has to begin with an empty one.
        game.log.clear();
        ProcessTimer& timer =
            game.Add(R"({ "components": [ { "ProcessTimer": { )" + members + " } } ] }").Require<ProcessTimer>();
        int used = 0; // of the few that he has in a day
        // Adds 1 only when the skip reports success, as the bool counts as 0 or 1.
        timer.onSkipTimerRV.Add(&timer, [&](bool success) { used += success; });
        timer.StartTimer(10, 10);
        timer.SetFreeSkip(isFree);
        timer.Skip();
        game.Run(0.1);
        EXPECT_NEAR(timer.RemainingTimeFloat(), left, 0.2) << members;
        EXPECT_EQ(used, uses) << members;
        EXPECT_EQ(game.CountProblems(), problems) << members;
    }
}

TEST_F(Companions, AMistakeOfADesignerCostsNoLevelThatIsPaid)
{
    // A call lacks its argument, the factory its stockpiles, the house its looks, and the news their rows.
    const std::string place = R"({ "id": "mill", "saveKey": "mill", "template": "Building", "position": [0, 0, -30],
        "components": [ { "TemplateSaveKeysContainer": {} }, { "FactoryBase": { "_building": "@mill" } },
            { "PlayerHouse": { "_recipe": "Pickaxe Bench", "_building": "@mill", "_upgradePanel": "@house" } } ],
        "set": { "Building": { "_recipe": "Pickaxe Bench", "onUpgradeEvent": [ { "target": "@mill", "call": "SetActive" } ] },
            "UpgradableItem": { "_upgradeLevels": [ {}, {} ] } },
        "children": [ { "id": "house", "name": "House", "template": "Upgrade Panel", "saveKey": "mill.house",
            "set": { "UpgradePanel": { "_settings": { "showPopup": true, "popupSlot": null } } } } ] })";
    // Binds the place and gives the house his bag, which has to be done again after each restart.
    // The pointers it returns, to the mill and to the house, hold only until the next one.
    const auto bind = [&] {
        SceneObject& mill = Bind(place);
        mill.Require<PlayerHouse>().SetInfo(&Bag());
        game.Run(0.1);
        return std::array{&mill, &mill.RequireChild("House")};
    };
    for (const SceneObject* panel : bind()) Raise(*panel);
    // Each panel was raised once, so both must be at level 1 after the first start and, from what
    // that one saved, after the second.
    for (int start = 0; start < 2; ++start) {
        game.Restart();
        for (const SceneObject* panel : bind()) EXPECT_EQ(PanelOf(*panel).CurrentLevel(), 1) << panel->name << start;
    }
}

TEST_F(Companions, AProductThatNobodyHasNamedTakesNothingElseFromHisBag)
{
    // The table's product is null, and it must not be taken for some good in the bag when the
    // table is set up again.
    const SceneObject& table = game.Add(R"({ "template": "Sickbay Table", "position": [0, 0, -30],
        "components": [ { "TemplateSaveKeysContainer": {} } ], "set": { "SickbayTable": { "_craftResource": null } } })");
    table.RequireInChildren<IUpgradePanelHolder>().SetInfo(&Bag());
    game.Run(0.1);
    // The wood comes before the level and the restart, so whatever either of them took from the
    // bag would be missing from the 7 at the end.
    Give("Wood", 7);
    Raise(table);
    game.Restart();
    EXPECT_EQ(Carried("Wood"), 7);
}
