/*
 * Runs the camera actions that a quest step can trigger and checks what they show, how long they
 * last and that they give everything back. Pass builds a step around one action, completes it and
 * so starts the film. AllIsBack then tells whether camera, stick, screens, popup queue and black
 * cover are as they were before. The first tests check the timing and the early end of single
 * actions. The later ones run each entry of kinds against windows, slow frames, cutscenes and
 * scene changes. Input being off serves throughout as the sign that a film is running.
 */
#include "camera/CameraHandler.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/stations/window/UICraftStationRecipePopup.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "cutscenes/BaseCutscene.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "player/camera/ShadowDistanceSetting.hpp"
#include "quests/GuidedGame.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"
#include "upgrades/popup/UP_Popup.hpp"
#include "upgrades/popup/UP_PopupSlot.hpp"

namespace {
class CameraRuns : public GuidedGame {
protected:
    /// A step that has just passed. It sees "@a", "@b", and "@path": 10 m at 5 m/s, in three shots.
    SceneObject& Pass(const std::string& action)
    {
        // The condition waits for "@a" to be disabled, which keeps the step from passing by itself
        // while it settles. ValidationComplete then starts the action at a known moment, so the
        // times in the tests count from the return of this method. The shots cut at 40 and 70
        // percent of the path, at 4 m and 7 m.
        SceneObject& step = Make(R"({ "components": [
            { "GameActionOnValidation": { "_events": [ )" +
                                 action + R"( ] } },
            { "ConditionValidator": { "_conditionArray": { "Conditions": [ { "IsSceneObjectDisabled": { "_sceneObject": "@a" } } ] } } } ],
          "children": [
            { "id": "a", "name": "A", "position": [7, 0, -20] }, { "id": "b", "name": "B", "position": [-7, 0, -20] },
            { "id": "goal", "name": "Goal" },
            { "id": "way", "components": [ { "Spline": { "_points": [[0, 0, -25], [10, 0, -25]] } } ] },
            { "id": "path", "name": "Path", "components": [ { "SplineFollower": { "spline": "@way", "followSpeed": 5,
                "keys": [ { "start": 0, "end": 0.4 }, { "start": 0.4, "end": 0.7 }, { "start": 0.7, "end": 1 } ] } } ] } ] })");
        game.Run(2);
        step.Require<ConditionValidator>().ValidationComplete();
        return step;
    }

    static std::string Followed() { return CameraHandler::GetInstance().mainCameraFollower->target->name; }
    static bool Input() { return User::GetInput().IsOn(); }
    static float Black() { return Scenes::RequireObject("Black").Require<Image>().GetAlpha(); }
    // Everything that a film may take has to be asked here, because the tests rely on this one
    // check to find what was not returned. It reads only, so RunUntil can call it in each frame.
    static bool AllIsBack()
    {
        return Followed() == "Camera Point" && Input() && UIManager::GetModule<UIGame>()->IsShowed() &&
               !Scenes::Require<CutsceneFrameTransition>().IsShowed() && PopupQueueElement::Elements().empty() &&
               Black() == 0;
    }
    // A piece of JSON without braces of its own: whoever appends it has to close both the action
    // and the object around it. It and the shots stand before kinds, which copies their text when
    // it is initialised.
    static inline const std::string everything = R"("_hideUI": true, "_hideQuestUI": true, "_showFrames": true)";
    static inline const std::string shots = R"({ "SetCameraToSplineFollowerWithFade": { "_splineFollower": "@path",
        "_executeAt": "Complete", "_sectorDummyRanges": [ { "_ranges": [[0, 1]] }, { "_ranges": [[0.2, 0.6]] } ] } })";
    /// Each shows something of "@a" or "@path" for some seconds.
    static inline const std::vector<std::string> kinds{
        R"({ "CameraLookAtTween": { "_target": "@a", "_distance": 21, "_lookDelay": 2, )" + everything + "} }",
        R"({ "CameraSetTarget": { "_target": "@a", "_lookDelay": 3, )" + everything + "} }",
        R"({ "CameraSetSeveralTargets": { "_targets": ["@a", "@b"], "_lookDelay": 2, "_moveTime": 0.3, )" + everything +
            "} }",
        R"({ "SetCameraToSplineFollower": { "_splineFollower": "@path", "_lookDelay": 1, )" + everything + "} }",
        shots,
    };
};
}

TEST_F(CameraRuns, ATargetIsHandedFromParentToParent)
{
    const float shadows = ShadowDistanceSetting::Get();
    // The second setting names no parent and is passed over along with its 9 s. The target
    // therefore moves to A after 1 s and to B after 3 s, and the film ends after the 4 s of its
    // look.
    const SceneObject& step =
        Pass(R"({ "CameraSetTarget": { "_target": "@goal", "_lookDelay": 4, "_setParentTarget": true,
        "_cameraTargetSettings": [ { "switchDelay": 1, "parentTarget": "@a" }, { "switchDelay": 9 }, { "switchDelay": 2, "parentTarget": "@b" } ],
        "_changeShadowDistance": true, )" +
             everything + "} }");
    game.Run(1.1);
    EXPECT_TRUE(step.FindChild("A/Goal"));
    EXPECT_EQ(Followed(), "Goal");
    EXPECT_FALSE(Input() || PopupQueueElement::Elements().empty());
    EXPECT_NEAR(ShadowDistanceSetting::Get(), 100, 0.01);
    game.Run(2);
    EXPECT_TRUE(step.FindChild("B/Goal"));
    game.Run(1.1);
    EXPECT_TRUE(AllIsBack());
    EXPECT_NEAR(ShadowDistanceSetting::Get(), shadows, 0.01);
}

TEST_F(CameraRuns, SeveralTargetsHaveTheirOwnStaysAndAMissingOneIsSkipped)
{
    // After 1 s of delay, A is shown for its own 2 s and B for the common 1 s, because the list
    // holds one entry. The null target takes no time. The looks in the loop fall at 0.5, 1.5, 2.5
    // and 3.5 s.
    Pass(
        R"({ "CameraSetSeveralTargets": { "_targets": ["@a", null, "@b"], "_useUniqueDelay": true, "_lookDelayList": [2],
        "_lookDelay": 1, "_moveTime": 0.5, "_startDelay": 1, "_disableInputOnStart": true } })");
    for (const char* followed : {"Camera Point", "A", "A", "B"}) {
        game.Run(0.5);
        EXPECT_EQ(Followed(), followed);
        EXPECT_FALSE(Input());
        game.Run(0.5);
    }
    // The stay at B ended after 4 s and the way back takes 0.5 s more. At 4.2 s the camera already
    // follows the player again, but the stick has to wait until it arrives.
    game.Run(0.2);
    EXPECT_EQ(Followed(), "Camera Point");
    EXPECT_FALSE(Input()) << "the camera is still on its way";
    game.Run(0.5);
    EXPECT_TRUE(AllIsBack());
}

TEST_F(CameraRuns, EachEndsWellWhenItsStepIsDestroyed)
{
    for (const std::string& action : {
             R"({ "CameraSetTarget": { "_target": "@a", "_lookDelay": 2, )" + everything + "} }",
             R"({ "CameraSetSeveralTargets": { "_targets": ["@a", "@b"], "_lookDelay": 2, )" + everything + "} }",
             R"({ "SetCameraToSplineFollower": { "_splineFollower": "@path", )" + everything + "} }",
             shots,
         }) {
        SceneObject& step = Pass(action);
        game.Run(0.9);
        EXPECT_FALSE(Input()) << action;
        // Destroys the step in the middle of the film. Whatever was taken must come back even
        // though the object that started it no longer exists.
        step.DestroyNow();
        game.Run(1.5);
        EXPECT_TRUE(AllIsBack()) << action;
    }
    // Allows messages about saveable keys and nothing else: the two counts agree only if each
    // problem is one of them.
    EXPECT_EQ(game.CountProblems(), game.CountLogged("Key for saveable"));
}

TEST_F(CameraRuns, ARideWithoutItsPathEndsAtOnce)
{
    for (const std::string& action :
         {R"({ "SetCameraToSplineFollower": { "_splineFollower": "@path", "_lookDelay": 9, )" + everything + "} }",
          shots}) {
        const SceneObject& step = Pass(action);
        game.Run(0.9);
        EXPECT_FALSE(Input()) << action;
        // The step lives on and only the path is gone. The first action would otherwise stay for
        // another 9 s, so being back after 0.4 s shows that it noticed.
        step.RequireChild("Path").DestroyNow();
        game.Run(0.4);
        EXPECT_TRUE(AllIsBack()) << action;
    }
    const SceneObject& step = Pass(shots);
    game.Run(0.9);
    // An inactive path still exists but no longer moves, so its percentage never reaches the end.
    // The shots have to end by time instead.
    step.RequireChild("Path").SetActive(false);
    game.Run(4);
    EXPECT_TRUE(AllIsBack()) << "where nothing moves, shots end, too";
    EXPECT_EQ(game.CountProblems(), game.CountLogged("Key for saveable"));
}

TEST_F(CameraRuns, ASplineIsFollowedToItsEnd)
{
    // The flight begins after 0.5 s, covers 10 m at 10 m/s and stays for 1 s, which ends it at 2.5
    // s. The checks at 2.3 s and 2.7 s lie on either side of that.
    const SceneObject& step =
        Pass(R"({ "SetCameraToSplineFollower": { "_splineFollower": "@path", "_startMoveDelay": 0.5,
        "_overrideFollowerSpeed": true, "_moveSpeed": 10, "_lookDelay": 1 } })");
    game.Run(2.3);
    EXPECT_EQ(Followed(), "Path");
    const auto& path = step.RequireChild("Path").Require<SplineFollower>();
    EXPECT_NEAR(path.Owner().GetPosition().x, 10, 0.01);
    game.Run(0.4);
    EXPECT_TRUE(AllIsBack());
    EXPECT_EQ(path.followSpeed, 5) << "the next flight has its own";
}

TEST_F(CameraRuns, ShotsAreCutThroughBlackAndOpenRoofsInTheirRanges)
{
    const SceneObject& house = Make(R"({ "tag": "Room", "position": [5, 1, -25], "components": [
            { "BoxCollider": { "_isTrigger": true, "_size": [9, 2, 9] } }, { "Room": { "_renderers": ["@roof"] } } ],
        "children": [ { "id": "roof", "components": [ { "ModelRenderer": { "_model": "Hint Ring" } } ] } ] })");
    const auto isRoofOpen = [&] { return house.RequireInChildren<ModelRenderer>().material.GetFloat("_Alpha") < 1; };
    const auto& path = Pass(shots).RequireInChildren<SplineFollower>();
    const auto opensRoofs = [] { return Scenes::FindObject("Wide Room Impact(Clone)") != nullptr; };
    // The black begins shortly before the shots change at 0.4 and 0.7, so that the cut itself is
    // covered. These are the points of the path at which it is first seen.
    for (const float cut : {0.36f, 0.63f}) {
        ASSERT_TRUE(game.RunUntil([] { return Black() > 0; }, 3));
        EXPECT_NEAR(path.GetPercent(), cut, 0.04);
        EXPECT_FALSE(opensRoofs());
        // Only the first cut has to be followed by an open roof. For the second the left side is
        // already true, so nothing is waited for.
        ASSERT_TRUE(cut > 0.5f || (game.RunUntil(opensRoofs, 2) && game.RunUntil(isRoofOpen, 0.3)));
        ASSERT_TRUE(game.RunUntil([] { return Black() == 0; }, 2));
    }
    EXPECT_TRUE(game.RunUntil(AllIsBack, 1));
    EXPECT_FALSE(isRoofOpen());
    EXPECT_EQ(path.GetPercent(), 1);
}

TEST_F(CameraRuns, ShotsThatHaveNotBegunGiveNothingBack)
{
    SceneObject& step = Pass(
        R"({ "SetCameraToSplineFollowerWithFade": { "_splineFollower": "@path", "_executeAt": "Complete", "_startDelay": 5 } })");
    game.Run(1);
    // The test takes the input itself. The film is still in its delay and has taken nothing, so if
    // it released the stick on its destruction, it would undo this hold and Input() would turn
    // true.
    User::GetInput().Hold(*game.engine);
    step.SetActive(false);
    step.DestroyNow();
    game.Run(5);
    EXPECT_FALSE(Input());
    EXPECT_TRUE(PopupQueueElement::Elements().empty());
}

// ---- Against all that may come between

TEST_F(CameraRuns, EachIsSeenWholeAndHisWindowAndTheNewsComeAfterIt)
{
    const TransformFollower& follower = *CameraHandler::GetInstance().mainCameraFollower;
    const auto& row = Templates::Require("Level Popup Row").Require<UP_PopupSlot>();
    bool isLevelSeen = false;
    // Records the camera's place in each frame for as long as the stick is off. The limit of 500
    // frames ends the loop if a film never finishes. When asked to, it throws in a hint, two
    // announcements, a waiting look and a camera reset at frame 60.
    const auto measure = [&](bool isDisturbed) {
        std::vector<Vector3> way;
        for (; !Input() && way.size() < 500; game.RunFrame()) {
            if (isDisturbed && way.size() == 60) {
                CameraStaticService::ShowTutorCamera({-10, 0, -10});
                UICraftStationRecipePopup::Announce({}, {.text = "News"}, nullptr);
                UIManager::GetModule<UP_Popup>()->Show({.title = "Cabin lvl 2"}, 0, 0, row);
                CameraCutaway::WhenCameraIsFree(follower, [&] { isLevelSeen = true; });
                PlayerRoot::FindPart<PlayerCameraPoint>()->ApplyCamera( // a lent monowheel ends
                    TransformFollower::InitialUpdateType::UpdateInstantly, 0);
            }
            // The workshop was open when the film began and needs a few frames to disappear, so
            // the first ones are not judged.
            if (way.size() > 20) {
                EXPECT_FALSE(Shown<Text>("News") || Shown<Text>("Cabin lvl 2") || Shown<Button>("Close"));
            }
            EXPECT_FALSE(isLevelSeen);
            way.push_back(follower.Owner().GetPosition());
        }
        return way;
    };
    auto& workshop = *UIManager::GetModule<UICraftTable>();
    for (const std::string& kind : kinds) {
        Pass(kind);
        const std::vector<Vector3> usual = measure(false);
        game.Run(1.5);
        EXPECT_GT(usual.size(), 100u) << kind;
        const auto wayFromHim = [&](Vector3 place) { return Distance(place, usual.front()); };
        // Makes sure that the film goes anywhere at all. A camera that stayed with the player
        // would pass the comparison below without showing anything.
        EXPECT_GT(wayFromHim(std::ranges::max(usual, {}, wayFromHim)), 4) << "it stays with him: " << kind;

        workshop.Show();
        Pass(kind);
        const std::vector<Vector3> disturbed = measure(true);
        EXPECT_EQ(disturbed.size(), usual.size()) << kind;
        for (std::size_t i = 0; i < std::min(usual.size(), disturbed.size()); ++i)
            ASSERT_LT(Distance(disturbed[i], usual[i]), 0.1f) << kind << " after " << i;
        game.Run(2);
        // What was held back must not be lost: the news, the level popup and his window all appear
        // once the film is over.
        EXPECT_TRUE(Shown<Text>("News") && Shown<Text>("Cabin lvl 2") && Shown<Button>("Close")) << kind;
        // Reads the flag and clears it in one step, so the next kind cannot pass on the strength
        // of this one.
        EXPECT_TRUE(std::exchange(isLevelSeen, false)) << kind;
        workshop.Hide();
        game.Run(3);
        EXPECT_FALSE(Shown<Text>("News") || Shown<Text>("Cabin lvl 2"));
        EXPECT_TRUE(AllIsBack()) << kind;
    }
}

TEST_F(CameraRuns, EachLooksTheSameOnAMachineThatHaltsForASecond)
{
    game.frameLength = 0.1;
    const SceneObject& camera = CameraHandler::GetInstance().mainCamera->Owner();
    for (const std::string& kind : kinds) {
        std::vector<Vector3> ways[2];
        for (auto& way : ways) {
            Pass(kind);
            // The second run differs in one frame, which lasts 1 s instead of 0.1 s. Places are
            // compared frame by frame, so if the film took the halt at full length, it would be
            // 0.9 s ahead from then on. Eighty frames, about 8 s, are enough for each kind to
            // finish.
            for (const bool halts = &way != ways; way.size() < 80; way.push_back(camera.GetPosition()))
                game.RunFrame(halts && way.size() == 15 ? 1 : game.frameLength);
            EXPECT_TRUE(AllIsBack()) << kind;
        }
        for (std::size_t i = 0; i < ways[0].size(); ++i)
            ASSERT_LT(Distance(ways[0][i], ways[1][i]), 0.1f) << kind << " after " << i;
    }
}

TEST_F(CameraRuns, TheLookAtASecondHouseWaitsForTheFirst)
{
    TransformFollower& camera = *CameraHandler::GetInstance().mainCameraFollower;
    int seen = 0;
    // Asks for a look that starts as soon as the camera is free and counts it when it is complete.
    // The second request comes while the first look is under way. If it replaced the first, the
    // count would stop at 1 instead of reaching 2.
    const auto finishHouse = [&] {
        CameraCutaway::WhenCameraIsFree(camera, [&] {
            camera.LookAtTween({.targetPoint = {}, .lookDelay = 2, .isForced = true, .onComplete = [&] { ++seen; }});
        });
    };
    finishHouse();
    game.Run(1.5);
    finishHouse();
    game.Run(1.5);
    EXPECT_EQ(seen, 0);
    EXPECT_TRUE(game.RunUntil([&] { return seen == 2; }, 8));

    // A hint does not make the camera count as taken. The look must be over within 4.2 s, which
    // leaves no time to wait for the hint first.
    CameraStaticService::ShowTutorCamera(Vector3{9, 0, 9});
    game.Run(0.3);
    finishHouse();
    EXPECT_TRUE(game.RunUntil([&] { return seen == 3; }, 4.2)) << "but not for a hint";
}

TEST_F(CameraRuns, NoButtonOpensAWindowThatHeCannotSee)
{
    game.Run(1);
    DiNodeExternal::Get<UICraftTableButton>()->SetEnable(true, false, true, false);
    for (const char* button : {"Menu", "Crafting"}) {
        // Holds the player and the windows for as long as the handle lives. The tap during that
        // time must do nothing, and it must not be saved up and open a window once the handle is
        // released either.
        auto house = CameraCutaway::Take({.player = true, .windows = true});
        Tap(button);
        game.Run(1);
        house.reset();
        game.Run(1);
        EXPECT_FALSE(Shown<Button>("Close")) << button;
        Tap(button);
        game.Run(1);
        ASSERT_TRUE(Shown<Button>("Close")) << button;
        Tap("Close");
        game.Run(1);
    }
}

TEST_F(CameraRuns, EachWaitsForTheEndOfACutscene)
{
    for (const std::string& kind : kinds) {
        // Puts the camera in the hands of a cutscene. The film has to wait without taking the
        // stick, and starts soon after the camera has been returned to the player.
        BaseCutscene::SetCameraTarget(*PlayerRoot::Find(), /*instant*/ true, /*disableSetTarget*/ true);
        Pass(kind);
        game.Run(3);
        EXPECT_EQ(Followed(), PlayerRoot::Find()->name) << kind;
        EXPECT_TRUE(Input()) << kind;
        BaseCutscene::SetCameraTargetToPlayer();
        game.Run(0.5);
        EXPECT_FALSE(Input()) << kind;
        EXPECT_TRUE(game.RunUntil(AllIsBack, 6)) << kind;
    }
}

TEST_F(CameraRuns, EachLeavesNothingTakenWhenItsSceneOrTheGameEnds)
{
    // Two ways to cut a film off from outside: another scene is loaded, or the whole game
    // restarts.
    const std::function<void()> endings[] = {[] { Scenes::Load("World_2"); }, [this] { game.Restart(); }};
    for (const std::string& kind : kinds)
        for (const auto& end : endings) {
            ForgetQuests();
            Pass(kind);
            game.Run(1.5);
            // Without a film under way the ending would prove nothing, so this stops the test
            // instead of letting it pass.
            ASSERT_FALSE(Input()) << kind;
            end();
            game.Run(3);
            EXPECT_TRUE(AllIsBack()) << kind;
        }
}

TEST_F(CameraRuns, ShadowsReachAsFarAsBeforeAfterFilmsFromHighAbove)
{
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    // How far the shadows really go is the product of both values, so changing just one of them
    // back would not be enough.
    const auto reach = [&] { return camera.shadowRadius * camera.shadowStretch; };
    const float usual = reach();
    std::shared_ptr<const CameraCutaway> house;
    for (int films = 0; films < 3; ++films) {
        SceneObject& step = Pass(R"({ "CameraSetTarget": { "_target": "@a", "_startDelay": 0.1, "_lookDelay": 3,
            "_changeShadowDistance": true, "_shadowsDistance": 90 } })");
        step.RequireChild("A").SetPosition({0, 30, 0});
        game.Run(2);
        // Taken while the third film still has its own distance of 90. When that film ends, the 60
        // asked for here has to apply, which gives a reach of 20, and only releasing the handle
        // brings the usual reach back.
        if (films == 2) house = CameraCutaway::Take({.shadowDistance = 60});
        EXPECT_GT(reach(), 60);
        game.Run(3);
        EXPECT_NEAR(reach(), films == 2 ? 20 : usual, 0.01f);
    }
    house.reset();
    EXPECT_NEAR(reach(), usual, 0.01f);
}
