/*
 * Drives the hint camera through a running game and checks where it looks, how long it stays and
 * what it takes from the player meanwhile. Flights start either straight through
 * `CameraStaticService` or from the actions of quest steps that `Begin` builds out of JSON text. A
 * condition that does not complete by itself holds a step open until the test passes it. From
 * there the tests count game seconds and read view, input and HUD shortly before and after a
 * change is due, so the waits within a test add up and changing one shifts all later checks.
 */
#include "camera/CameraHandler.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/GuidedGame.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "support/Item.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"

// Stays open until the test completes it, unless `isMet` is set: then it completes as soon as its
// step initialises it. `place` is what a look with `_autoTarget` can aim at; a scene that leaves
// it out gives such a look nothing to show.
class HintTestCondition final : public Condition, public IConditionHasTarget {
public:
    DESCRIBED(HintTestCondition);
    bool isMet = false;
    Ref<SceneObject> place;

    void InitCondition(SceneObject&) override
    {
        if (isMet) CompleteCondition();
    }
    Ref<SceneObject> target() const override { return place.Get(); }
};
DESCRIBE(HintTestCondition) { FIELDS(isMet, place); }

class HintCamera : public GuidedGame {
protected:
    static inline const std::string never = R"({ "HintTestCondition": {} })";
    static inline const std::string leaveHudAway =
        R"({ "CameraSetTarget": { "_target": "@goal", "_lookDelay": 1, "_hideUI": true, "_resetStateAtActionEnd": false } })";
    static inline const std::string say = R"({ "ShowQuestPanel": { "_text": "Build" } })";
    // The same point as the position of "Goal" in `Begin`, so that `LooksAt(place)` also holds for
    // looks aimed at "@goal". The two must change together.
    static constexpr Vector3 place{7, 0, -20};
    int completions = 0;

    void Hint(Vector3 position = place)
    {
        // The callback counts the moves that end by themselves; a stopped one leaves `completions`
        // as it was.
        CameraStaticService::ShowTutorCamera(position, 2, true, [this] { ++completions; });
    }
    static std::string LookAt(const std::string& more = "")
    {
        return R"({ "CameraLookAtTween": { "_target": "@goal", "_distance": 21)" + more + "} }";
    }

    static TransformFollower& Follower() { return *CameraHandler::GetInstance().mainCameraFollower; }
    static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
    static bool LooksAt(Vector3 point)
    {
        // Both directions have length 1, so a difference below 0.05 means that the view is off by
        // less than about 3 degrees.
        const Vector3 way = (point - Follower().Owner().GetPosition()).Normalized();
        return (way - Follower().Owner().Forward()).Length() < 0.05f;
    }
    static AudioSource& Sound(std::string_view name) { return Scenes::RequireObject(name).Require<AudioSource>(); }
    static Ref<SceneObject> Marker() { return Scenes::FindObject("Hint Marker(Clone)"); }
    static bool Input() { return User::GetInput().IsOn(); }
};

TEST_F(HintCamera, FliesThereStaysAndIsBackAfterThreeSeconds)
{
    Hint();
    EXPECT_TRUE(Sound("CameraFollowSound").IsPlaying());
    game.Run(1);
    EXPECT_TRUE(LooksAt(place));
    EXPECT_EQ(Marker()->GetPosition(), place);

    // Silenced by hand, so that a sound started by the refused call would show in the check below.
    Sound("CameraFollowSound").Stop();
    Hint({-10, 0, -10});
    EXPECT_FALSE(Sound("CameraFollowSound").IsPlaying()) << "a second one is refused in silence";
    // This ends at 1.98 s, just short of the 2 s at which the way back begins; the single frame
    // after it crosses that mark. The end at 3 s is bracketed in the same way further down.
    game.Run(0.98);
    EXPECT_TRUE(LooksAt(place));
    EXPECT_FALSE(Sound("CameraReturnSound").IsPlaying());
    game.RunFrame();
    EXPECT_TRUE(Sound("CameraReturnSound").IsPlaying());

    game.Run(0.98);
    EXPECT_TRUE(CameraStaticService::IsRunning());
    EXPECT_FALSE(Input()) << "he would run on unseen";
    game.RunFrame();
    EXPECT_FALSE(CameraStaticService::IsRunning());
    EXPECT_TRUE(Input());
    EXPECT_TRUE(Follower().IsEnabled());
    EXPECT_TRUE(LooksAt(Player().GetPosition()));
    game.Run(3);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(Marker());
}

TEST_F(HintCamera, AStoppedMoveDoesNothingMore)
{
    for (const double stopAfter : {1.5, 2.5}) { // while it stays, and on its way back
        Hint();
        game.Run(stopAfter);
        CameraStaticService::StopTutorCamera();
        EXPECT_FALSE(CameraStaticService::IsRunning());
        EXPECT_TRUE(Follower().IsEnabled());
        EXPECT_EQ(Follower().target, Scenes::FindObject("Camera Point"));

        // Longer than what was left of either move (1.5 s and 0.5 s), so an end that still came
        // would be counted here.
        game.Run(3);
        EXPECT_EQ(completions, 0);
        EXPECT_FALSE(Marker());
        EXPECT_EQ(Assets::Require<AudioMixer>("Mixer").GetFloat("music volume"), 0);
    }
}

TEST_F(HintCamera, EndsWithItsScene)
{
    Hint();
    game.Run(2.5);
    Scenes::Load("World_2");
    game.Run(0.1);
    EXPECT_FALSE(CameraStaticService::IsRunning());
    Hint();
    // The old move was 2.5 s into its 3 s, so its end would fall within this second. The new one
    // has 2 s to go, which is why `completions` must still be 0.
    game.Run(1);
    EXPECT_TRUE(CameraStaticService::IsRunning()) << "the old move does not end the new one";
    EXPECT_EQ(completions, 0);
}

TEST_F(HintCamera, ALookThatEndsWithItsSceneOrTheGameLeavesNothingTaken)
{
    const std::function<void()> endings[] = {[] { Scenes::Load("World_2"); }, [this] { game.Restart(); }};
    for (const auto& end : endings) {
        // Removes the line of the round before and makes a fresh panel, so that both endings start
        // from the same state.
        ForgetQuests();
        Begin({{never, LookAt(R"(, "_executeAt": "Start", "_hideQuestUI": true, "_hideUI": true)")}});
        game.Run(1.5);
        ASSERT_FALSE(Input());
        end();
        game.Run(3);
        EXPECT_TRUE(Input() && Panel().IsShowed() && UIManager::GetModule<UIGame>()->IsShowed());
        for (const char* volume : {"music volume", "ambient volume"})
            EXPECT_EQ(Assets::Require<AudioMixer>("Mixer").GetFloat(volume), 0) << volume;
    }
}

// ---- The look of a step

TEST_F(HintCamera, AStepsLookGivesBackAllThatItTakes)
{
    Begin({{never, say}, {never, say + "," + LookAt(R"(, "_executeAt": "Start", "_startDelay": 0.5, "_lookDelay": 2,
                "_hideQuestUI": true, "_hideUI": true, "_showFrames": true)")}});
    const auto& frames = Scenes::Require<CutsceneFrameTransition>();
    const auto& hud = *UIManager::GetModule<UIGame>();
    game.Run(1.6);
    // Aimed away from the goal, so that `LooksAt(place)` further down can come only from the look
    // of the second step, not from this hint.
    Hint({-10, 0, -10});
    StepAt(0).ValidationComplete();
    game.HoldStick({1, 0});
    game.Run(2.9);
    EXPECT_TRUE(CameraStaticService::IsRunning()) << "he has asked for it";
    game.Run(1.2);
    EXPECT_EQ(completions, 1);
    // The stick is still held from above. That he stays within 0.01 of this point for a second
    // therefore shows that his input is taken, not that nobody steers him.
    const Vector3 standing = Player().GetPosition();
    game.Run(1);
    EXPECT_TRUE(LooksAt(place));
    EXPECT_LT((Player().GetPosition() - standing).Length(), 0.01f);
    EXPECT_FALSE(CameraStaticService::IsRunning());
    EXPECT_FALSE(Input() || Panel().IsShowed() || hud.IsShowed() || !frames.IsShowed());

    game.ReleaseStick();
    game.Run(2.2);
    EXPECT_TRUE(LooksAt(Player().GetPosition()));
    EXPECT_TRUE(Input() && Panel().IsShowed() && hud.IsShowed() && !frames.IsShowed());
}

TEST_F(HintCamera, ALookAsAHintFliesOnceHoweverOftenItIsTapped)
{
    Begin({{never, say + R"(, { "SetCustomSmhAction": { "_customSmhAction": )" + LookAt() + "} }"}});
    game.Run(1.6);
    EXPECT_FALSE(Follower().isTweened());
    for (int flights = 0; flights < 2; ++flights) {
        Tap("Hint");
        game.Run(1.5);
        // Tapped 1.5 s into the flight. Had this begun it anew, input would still be off at the
        // last check, 3.1 s after the first tap.
        Tap("Hint");
        game.Run(0.1);
        EXPECT_TRUE(LooksAt(place));
        EXPECT_FALSE(Input());
        game.Run(1.5);
        EXPECT_TRUE(Input());
    }
}

TEST_F(HintCamera, ALookAsAHintShowsWhatIsStillToBeDoneHoweverOftenHeAsks)
{
    // The first goal lies at `place`, the second is the line's own object at the origin, which the
    // checks below write as `{}`. With `_autoTarget` the look goes to the first goal that is still
    // open.
    const std::string twoGoals =
        R"({ "HintTestCondition": { "place": "@goal" } }, { "HintTestCondition": { "place": "@line" } })";
    const std::string hint = R"({ "SetCustomSmhAction": { "_customSmhAction": { "CameraLookAtTween": {
        "_autoTarget": true, "_distance": 21, "_useConditionCheck": true, "_conditionCheck": {
            "OnPlayerHasItem": { "_item": { "CommonItemSerialized": { "element": "Wood", "amount": 2 } } } } } } } })";
    Begin({{twoGoals, say + "," + hint}});
    game.Run(1.6);
    const auto shows = [this](Vector3 goal) {
        Tap("Hint");
        game.Run(1.5);
        const bool isShown = LooksAt(goal);
        // With the 1.5 s above this outlasts the whole flight, so the next tap finds the camera
        // free.
        game.Run(2);
        return isShown;
    };
    for (int tap = 0; tap < 3; ++tap) EXPECT_TRUE(shows(place));
    CharacterInventoryCollection& bag = PlayerRoot::FindPart<CharacterInventory>()->Collection();
    bag.Add(Item("Wood"), 1);
    // With the first goal done, the line's object is the next to be shown. The check for two
    // pieces of wood still fails with one in the bag, so the look goes ahead; the second piece
    // ends that.
    StepAt(0).conditionArray().GetConditions().front()->CompleteCondition();
    EXPECT_TRUE(shows({})) << "he has one of two";
    bag.Add(Item("Wood"), 1);
    EXPECT_FALSE(shows({}));
}

TEST_F(HintCamera, AStepThatPassesDuringItsHintTakesTheCameraOver)
{
    const std::string hide = R"(, "_hideQuestUI": true)";
    const std::string hint = R"({ "SetCustomSmhAction": { "_customSmhAction": )" + LookAt() + "} }";
    Begin({{never, say + "," + hint + "," + LookAt(hide)}, {never, say}});
    game.Run(1.6);
    Tap("Hint");
    game.Run(0.5);
    StepAt(0).ValidationComplete();
    // 3.3 s after the tap, when the flight of the hint alone would be over, but only 2.8 s after
    // the step has passed. Input that is still off thus belongs to the step's own look, which ends
    // within the next 0.4 s.
    game.Run(2.8);
    EXPECT_FALSE(Input() || Panel().IsShowed());
    game.Run(0.4);
    EXPECT_TRUE(Input() && Panel().IsShowed());
    EXPECT_TRUE(LooksAt(Player().GetPosition()));
}

TEST_F(HintCamera, WhatTwoLooksHaveTakenComesBackOnceWhenBothHaveEnded)
{
    const std::string more = R"(, "_hideQuestUI": true, "_hideUI": true, "_showFrames": true, "_lookDelay": 3)";
    Begin({{never, say + "," + LookAt(more) +
                       R"(, { "CameraSetTarget": { "_target": "@goal", "_startDelay": 1, "_lookDelay": 2,
                "_hideQuestUI": true, "_hideUI": true, "_showFrames": true } })"},
           {never, say}});
    const auto& frames = Scenes::Require<CutsceneFrameTransition>();
    std::string hud;
    // Logs the changes of the HUD, so that a second "off" or an early "on" would show, which a
    // look at its state at the end could not tell.
    CameraCutaway::OnHudHidden.Add(&Panel(), [&](bool isHidden) { hud += isHidden ? "off " : "on "; });
    game.Run(1.6);
    StepAt(0).ValidationComplete();
    game.Run(1.5);
    // The level of a sickbay, say, cuts the first look short.
    Follower().LookAtTween({.targetPoint = {},
                            .distance = 20,
                            .lookDelay = 4,
                            .isForced = true,
                            .taken = CameraCutaway::Take({.player = true, .frames = true})});
    // Now 2.5 s after the step has passed. The forced flight has replaced the first look, but the
    // second one still holds the HUD, so there is no "on" yet. It comes within the next second,
    // while frames and input stay with the forced flight.
    game.Run(1);
    EXPECT_EQ(hud, "off ");
    game.Run(1); // only that flight is left
    EXPECT_EQ(hud, "off on ");
    EXPECT_TRUE(Panel().IsShowed() && frames.IsShowed());
    game.HoldStick({1, 0});
    const Vector3 standing = Player().GetPosition();
    game.Run(3);
    EXPECT_LT(Distance(Player().GetPosition(), standing), 0.01f) << "nobody sees him";
    game.Run(1.2);
    EXPECT_TRUE(Input() && !frames.IsShowed());
}

TEST_F(HintCamera, ALookThatKeepsHimLetsHimGoWithTheNextOne)
{
    Begin({{never, say + "," + LookAt(R"(, "_enableInputOnComplete": false)")},
           {never, say + "," + LookAt()},
           {never, say}});
    game.Run(1.6);
    // `isFree` is also the index of the step: step 0 has the look that keeps the input, step 1 the
    // one that gives it back.
    for (const bool isFree : {false, true}) {
        StepAt(isFree).ValidationComplete();
        game.Run(5);
        EXPECT_EQ(Input(), isFree);
    }
}

TEST_F(HintCamera, TheHudThatALookLeavesAwayComesBackWhenTheNextOneHasEnded)
{
    const std::string follow =
        R"({ "CameraSetTarget": { "_target": "@goal", "_startDelay": 1, "_lookDelay": 2, "_disableInputOnStart": true } })";
    Begin({{never, say + "," + leaveHudAway}, {never, say + "," + follow}, {never, say}});
    const auto& hud = *UIManager::GetModule<UIGame>();
    game.Run(1.6);
    StepAt(0).ValidationComplete();
    game.Run(2);
    StepAt(1).ValidationComplete();
    // The second look waits 1 s and stays 2 s, so it ends 3 s after its step has passed. It does
    // not hide the HUD itself, yet its end at 3 s must bring back what the first one left away.
    game.Run(2.9);
    EXPECT_FALSE(hud.IsShowed());
    game.Run(0.2);
    EXPECT_TRUE(hud.IsShowed() && Input());
}

TEST_F(HintCamera, ALookAtTheNextStepAlsoEndsWhatTheOneBeforeHasLeftAway)
{
    Begin({{never, say + "," + leaveHudAway}, {never, say + "," + LookAt(R"(, "_executeAt": "Start")")}});
    game.Run(1.6);
    StepAt(0).ValidationComplete();
    game.Run(4.5);
    EXPECT_TRUE(LooksAt(Player().GetPosition()));
    EXPECT_TRUE(Input() && UIManager::GetModule<UIGame>()->IsShowed());
}

TEST_F(HintCamera, AStepLooksOnlyWhenThereIsReasonToAndTellsEitherWayWhenThatIsOver)
{
    const std::string over = R"(, "onOver": [ { "target": "@goal", "call": "SetActive", "arg": false } ] } })";
    const std::string met = R"({ "HintTestCondition": { "isMet": true } })";
    const std::string goThere = R"({ "HintTestCondition": { "place": "@goal" } })";
    const std::string isGoalOn = R"({ "IsActiveSceneObject": { "_sceneObject": "@goal" } })";
    const struct {
        Step step;
        bool looks;
    } cases[] = {
        {{never, LookAt()}, true},
        {{goThere, R"({ "CameraLookAtTween": { "_autoTarget": true } })"}, true},
        {{never, R"({ "CameraLookAtTween": { "_distance": 21 } })"}, false},
        {{never, LookAt(R"(, "_useKey": true)")}, false},
        {{met, LookAt()}, false},
        {{never, LookAt(R"(, "_useConditionCheck": true, "_conditionCheck": )" + met)}, false},
        {{never, LookAt(R"(, "_useConditionCheck": true, "_conditionCheck": )" + never)}, true},
        {{never, LookAt(R"(, "_useConditionCheck": true, "_conditionCheck": )" + isGoalOn)}, false},
    };
    // A copy, since `step.actions` is changed below and `cases` is const.
    for (auto [step, looks] : cases) {
        ForgetQuests();
        // Puts `onOver` into the look by replacing its last two braces; `over` brings them along
        // again. It has to be the last match, because a nested `_conditionCheck` has the same
        // braces further in.
        step.actions.replace(step.actions.rfind("} }"), 3, over);
        Begin({step});
        game.Run(0.1);
        // A step whose condition is met at its start has passed by itself by now and must not be
        // passed again.
        if (!StepAt(0).IsDone()) StepAt(0).ValidationComplete();
        EXPECT_EQ(Follower().isTweened(), looks) << step.conditions << step.actions;
        EXPECT_EQ(Input(), !looks);
        // `onOver` switches the goal off. Without a look that has happened already; with one the
        // goal stays on until the flight is over, which the 3.2 s below cover.
        EXPECT_EQ(Goal().IsActive(), looks) << step.conditions << step.actions;
        game.Run(3.2);
        EXPECT_FALSE(Goal().IsActive());
    }
}
