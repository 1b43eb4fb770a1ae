/*
 * Checks on the real player how long he stands before he idles, when animation events and loop
 * ends are reported, and whether equipment flies to him. The idle test reads the animator's state
 * by its tag. The event tests connect an AnimationEventBar to a graph state or to a single clip
 * and count its calls while frames pass.
 */
#include "engine/animation/AnimationClip.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Record.hpp"
#include "kernel/animation/AnimationGenericPlay.hpp"
#include "player/Figures.hpp"
#include "player/character/PlayIdleAnimations.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include <gtest/gtest.h>

namespace {

using CharacterTest = Figures;

TEST_F(CharacterTest, WhoStandsAboutIdlesWithinTwelveSecondsUntilItHasPlayedOutOrHeWalks)
{
    const auto idles = [&] { return animator.GetCurrentState().tag == "idle"; };
    // RunUntil tells whether the condition came true in time, and successive calls add up: none
    // within 6 seconds, but one by 12.5.
    EXPECT_FALSE(game.RunUntil(idles, 6));
    ASSERT_TRUE(game.RunUntil(idles, 6.5));
    EXPECT_TRUE(game.RunUntil([&] { return !idles(); }, 4.5));
    EXPECT_FALSE(game.RunUntil(idles, 7));
    ASSERT_TRUE(game.RunUntil(idles, 5.5));
    game.HoldStick({0, -1});
    EXPECT_TRUE(game.RunUntil([&] { return !idles(); }, 0.25));
    EXPECT_FALSE(game.RunUntil(idles, 25));
    // A value that something else has set must outlast the time in which an idle would have come.
    animator.SetInt("idle", 2); // as a spot does at which he looks round
    game.Run(12.5);
    EXPECT_EQ(animator.GetInt("idle"), 2);
    animator.SetInt("idle", 0);

    // Without the delay idles could follow each other directly, so walking has to prevent the next
    // one and not only end the current one.
    ReadRecord(player.RequireInChildren<PlayIdleAnimations>(), R"({"_useDelay":false})");
    game.ReleaseStick();
    ASSERT_TRUE(game.RunUntil(idles, 12.5));
    game.HoldStick({0, -1});
    EXPECT_TRUE(game.RunUntil([&] { return !idles(); }, 0.25));
    EXPECT_FALSE(game.RunUntil(idles, 5)) << "also without a pause between two of them";
}

TEST_F(CharacterTest, AMomentComesOnceInEachLoopOfAStateOrClipUntilThePlayIsStopped)
{
    int moments = 0, loops = 0;
    AnimationEventBar bar;
    bar.AddEvent(0.5f).Event.Add(&bar, [&] { ++moments; });
    AnimationGenericPlay play;
    play.OnEndLoop().Add(&bar, [&] { ++loops; });
    ReadRecord(play, R"({"_animationType":3,"_key":"Cheer"})");
    play.Play(animator);
    bar.ListenEventsFromAnimatorState(animator, "Cheer");
    // 100 frames of 0.023 seconds make 2.3 seconds. No frame falls exactly on an event, so one
    // that is skipped or reported twice would show.
    for (int frame = 0; frame < 100; ++frame) game.RunFrame(0.023); // a little more than three loops
    EXPECT_EQ(moments, 3);
    EXPECT_EQ(loops, 3);
    play.Stop();
    bar.StopListen();
    game.Run(2);
    EXPECT_EQ(moments + loops, 6);

    animator.PlayClip(Assets::Require<AnimationClip>("Sit"));
    // From here the bar watches the clip that replaces the graph's pose, not a state of the graph.
    bar.ListenEventsFromPlayable(animator);
    game.Run(0.45);
    EXPECT_EQ(moments, 3);
    EXPECT_NEAR(Joint(player, "Left Shin").GetLocalRotation().ToEuler().x, 84, 0.1f);
    game.Run(0.2);
    EXPECT_GT(moments, 3);
    animator.StopClip();
    game.RunFrame();
    EXPECT_LT(Joint(player, "Left Shin").GetLocalRotation().ToEuler().x, 40);

    const float length = Assets::Require<AnimationClip>("Stretch").length;
    ContentReader().ReadMembers(play.GetType(), &play,
                                Json::Parse(R"({ "_animationType": "Playables", "_clip": "Stretch" })"));
    play.Play(animator);
    bar.ListenEventsFromPlayable(animator);
    // The position in a clip is measured in seconds, hence the factor. The checks follow at 0.7,
    // 0.9 and 1.1 lengths: nothing yet, then the event, then the end of the loop.
    bar.SetPosition(0, 0.8f * length);
    moments = loops = 0;
    game.Run(0.7 * length);
    EXPECT_EQ(moments + loops, 0);
    game.Run(0.2 * length);
    EXPECT_GT(moments, 0);
    EXPECT_EQ(loops, 0);
    game.Run(0.2 * length);
    EXPECT_EQ(loops, 1);
}

TEST_F(CharacterTest, WhoHearsOfALoopsEndMayWatchAgainAtOnce)
{
    AnimationEventBar bar;
    int ends = 0;
    bar.OnEndLoop.Add(&bar, [&] {
        // The listener subscribes again from within its own call, while the state is still at its
        // end. One update must not report that end again; the limit of 100 stops a test that would
        // otherwise never return.
        if (++ends < 100) bar.ListenEventsFromAnimatorState(animator, "Cheer");
    });
    animator.Play("Cheer", Animator::anyLayer, 1);
    bar.Update(1);
    EXPECT_EQ(ends, 1);
}

TEST_F(CharacterTest, EquipmentThatHeComesNearFliesToHimUnlessItIsLocked)
{
    for (const bool isLocked : {true, false}) {
        // The reference turns false when the object is gone, which is how the test sees that he
        // took it.
        const Ref<SceneObject> lying =
            &game.Add(R"({ "id": "own", "components": [ { "SphereCollider": { "_isTrigger": true } },
            { "EquipPickup": { "_equipItem": "Pickaxe", "_level": 1, "_holder": "@own", "_dontCreaterView": true } } ] })");
        if (isLocked) lying->Require<EquipPickup>().PickupConstraints.emplace_back(&player);
        lying->SetPosition(player.GetPosition() + Vector3::forward);
        EXPECT_EQ(game.RunUntil([&] { return !lying; }, 4), !isLocked);
    }
}

}
