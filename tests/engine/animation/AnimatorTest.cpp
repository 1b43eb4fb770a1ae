/*
 * Drives an animator with clips and a graph made by hand, so that each pose and each call can be
 * worked out from a few keys. The fixture builds the figure and a graph of two layers, prepares it
 * and hands it over; the tests then set parameters or ask for states, run frames of fixed length
 * and compare joint angles. Calls made by the clips reach a listening component, which writes them
 * into one shared string.
 */
#include "engine/animation/Animator.hpp"
#include "engine/Engine.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include <gtest/gtest.h>

namespace {

// Shared by the whole file, so the fixture clears it before each test.
std::string heard;

// Its methods are described as operations, which lets a clip's moments call them by name, with or
// without a text.
class Listener final : public Component {
public:
    DESCRIBED(Listener);
    void Step() { heard += "step "; }
    void End(const std::string& what) { heard += "end:" + what + " "; }
};
DESCRIBE(Listener) { OPERATIONS(Step, End); }

/// A figure that stands, walks and runs by its speed, strikes on a trigger, and may wave meanwhile.
struct AnimatorTest : testing::Test {
    // Members are made in the order they are declared, so the engine exists before the scene
    // objects below are created.
    Engine engine;
    AnimationClip stand, walk, run, strike, wave;
    AnimatorGraph graph;
    SceneObject &figure = SceneObject::Create("figure"), &hips = SceneObject::Create("Hips", &figure),
                &arm = SceneObject::Create("Arm", &hips);
    Animator& animator = figure.AddComponent<Animator>();

    AnimatorTest()
    {
        heard.clear();
        stand.isLooping = walk.isLooping = run.isLooping = true;
        stand.tracks = {{"Arm", {{10, 0, 0}}, {}, {}}};
        // Three times for the three turns of the hips: 0 at the start, 40 degrees at 0.25 and -40
        // at 0.75. Each list of several keys must match the number of times.
        walk.times = {0, 0.25f, 0.75f};
        walk.tracks = {{"Hips", {{}, {0, 40, 0}, {0, -40, 0}}, {{0, 1, 0}}, {}}};
        // Walk has no track for the arm, so the arm takes its 10 degrees from the stance.
        walk.stance = &stand;
        walk.moments = {{0.25f, "Step", {}}, {0.75f, "Step", {}}};
        run.name = "Run";
        // Half as long as the walk, so that mixing the two also has to mix their pace.
        run.length = 0.5f;
        strike.times = {0, 0.5f};
        // Names the arm by its path, where the other clips give just the joint's name; both must
        // find the same joint.
        strike.tracks = {{"Hips/Arm", {{}, {-90, 0, 0}}, {}, {}}};
        strike.moments = {{0.5f, "End", "strike"}};
        wave.tracks = {{"Arm", {{0, 0, 90}}, {}, {}}};

        using Kind = AnimatorParameter::Kind;
        graph.name = "People";
        graph.parameters = {{"speed", Kind::Float, 0}, {"strike", Kind::Trigger, 0}};
        AnimatorState movement = MakeState("Movement", {&stand, &walk, &run});
        movement.mixedBy = "speed";
        // One place on the scale of "speed" for each clip, in the same order: stand at 0, walk at
        // 1, run at 2.
        movement.mixedAt = {0, 1, 2};
        movement.transitions = {{"Strike", {{"strike"}}, 0, 0.2f}};
        AnimatorState striking = MakeState("Strike", {&strike});
        striking.tag = "action";
        // Needs no condition: it leaves when the clip has run through once, and without a fade.
        striking.transitions = {{"Movement", {}, 1, 0}};
        graph.layers.resize(2);
        graph.layers[0].states = {movement, striking};
        // The second layer lies over the first. Its first state has no clips, so it covers nothing
        // until "Wave" is asked for.
        graph.layers[1].states = {MakeState("none", {}), MakeState("Wave", {&wave})};
        graph.Prepare();

        // This is the place at rest. The walk's own height of 1 is added to it, which gives the 6
        // checked below.
        hips.SetLocalPosition({0, 5, 0});
        animator.SetGraph(&graph);
    }
    static AnimatorState MakeState(std::string name, std::vector<Ref<AnimationClip>> clips)
    {
        AnimatorState state;
        state.name = std::move(name);
        state.clips = std::move(clips);
        return state;
    }
    // A frame lasts 0.05 seconds, so 5 frames are a quarter of the walk's loop and 20 are one
    // whole loop.
    void Frames(int count)
    {
        while (count--) engine.RunFrame(0.05);
    }
    // Measures the angle between the two rotations, since different sets of degrees can mean the
    // same rotation.
    static void ExpectAngles(const SceneObject& joint, Vector3 degrees)
    {
        EXPECT_LT(Angle(joint.GetLocalRotation(), Quaternion::Euler(degrees)), 0.2f) << joint.name;
    }
};

TEST_F(AnimatorTest, PosesJointsRelativeToTheirPlaceAtRest)
{
    animator.SetFloat("speed", 1);
    Frames(5);
    ExpectAngles(hips, {0, 40, 0});
    ExpectAngles(arm, {10, 0, 0}); // held by the stance
    EXPECT_EQ(hips.GetLocalPosition(), Vector3(0, 6, 0));
    // Now at 0.5 seconds, half-way between the keys of 40 and -40 degrees, which makes 0.
    Frames(5);
    ExpectAngles(hips, {});
    // One whole loop and a quarter more lead to 1.75 seconds, the place of the key at 0.75.
    Frames(20 + 5);
    ExpectAngles(hips, {0, -40, 0});
}

TEST_F(AnimatorTest, AParameterMixesNeighbouringClips)
{
    // Half-way between stand at 0 and walk at 1, so the hips turn by half of 40 degrees.
    animator.SetFloat("speed", 0.5f);
    Frames(5);
    ExpectAngles(hips, {0, 20, 0});
    EXPECT_FLOAT_EQ(animator.GetCurrentState().length, 1);
    animator.SetFloat("speed", 1.5f);
    // The walk makes 1 loop a second and the run 2, so the mix makes 1.5. Averaging the lengths
    // would give 0.75 instead of 0.67.
    EXPECT_FLOAT_EQ(animator.GetCurrentState().length, 1 / 1.5f) << "half-way in pace";
    // Lies beyond the last place, 2, so the last clip plays by itself.
    animator.SetFloat("speed", 7);
    EXPECT_EQ(animator.GetCurrentClip()->name, "Run");
    for (int i = 0; i < 10; ++i) {
        animator.SetFloat("speed", 0, 0.1f);
        Frames(1);
    }
    EXPECT_NEAR(animator.GetFloat("speed"), 0, 0.02f);
}

TEST_F(AnimatorTest, ATriggerLeadsToAnotherStateAndItsEndBack)
{
    figure.AddComponent<Listener>();
    animator.SetTrigger("strike");
    Frames(1);
    EXPECT_FALSE(animator.GetBool("strike")) << "used up";
    EXPECT_EQ(animator.GetCurrentState().name, "Movement");
    EXPECT_EQ(animator.GetNextState().name, "Strike");
    // The fade of 0.2 seconds takes 4 frames, so it is over by now.
    Frames(5);
    EXPECT_FALSE(animator.IsInTransition());
    EXPECT_EQ(animator.GetCurrentState().tag, "action");
    // 16 frames in all are 0.8 seconds. The last key, at 0.5, is held from there on, and its
    // moment has come once.
    Frames(10);
    ExpectAngles(arm, {-90, 0, 0});
    EXPECT_EQ(heard, "end:strike ");
    // After 1.1 seconds the strike, one second long, has ended. Its way back has no fade, so there
    // is no next state.
    Frames(6);
    EXPECT_EQ(animator.GetCurrentState().name, "Movement");
    EXPECT_EQ(animator.GetNextState().name, "");
    Frames(100);
    EXPECT_GT(animator.GetCurrentState().time, 4.9f) << "grows in loops";
}

TEST_F(AnimatorTest, MomentsComeOnceALoopAlsoForAFigureThatNobodySees)
{
    figure.AddComponent<ModelRenderer>(); // there is no camera
    animator.SetFloat("speed", 1);
    Frames(40);
    // Moments that pass without a listener are lost; the count below starts from nothing.
    EXPECT_EQ(heard, "") << "nobody listens";
    figure.AddComponent<Listener>();
    Frames(40);
    EXPECT_EQ(heard, "step step step step ");
    heard.clear();
    // A single update over three loops must still tell each of their six steps.
    animator.Update(3);
    EXPECT_EQ(heard, "step step step step step step ");
    Frames(5);
    // At 7.25 seconds the walk would have the hips at 40 degrees, but an unseen figure is not
    // posed, though its time and moments go on.
    ExpectAngles(hips, {});
    SceneObject& camera = SceneObject::Create("camera").AddComponent<Camera>().Owner();
    camera.SetPosition({0, 0, -9});
    // No time passes, so the pose for 7.25 seconds must come with the very frame in which the
    // figure is first seen.
    engine.RunFrame(0);
    ExpectAngles(hips, {0, 40, 0}); // already in the first picture

    // The camera now stands beyond the figure and looks away from it. Half a second later the hips
    // still hold the old 40 degrees.
    camera.SetPosition({0, 0, 9});
    engine.RunFrame(0);
    Frames(10);
    ExpectAngles(hips, {0, 40, 0});
    // A graph that wanders is posed even out of sight: at 7.75 seconds the hips are at -40
    // degrees.
    graph.wanders = true;
    engine.RunFrame(0);
    ExpectAngles(hips, {0, -40, 0});
}

TEST_F(AnimatorTest, FadesMayInterruptEachOtherWithoutAJump)
{
    animator.SetFloat("speed", 1);
    Frames(2);
    animator.CrossFade("Strike", 0.5f);
    Frames(5);
    const Quaternion before = hips.GetLocalRotation();
    EXPECT_GT(Angle(before, {}), 1);
    animator.CrossFade("Movement", 0.5f);
    // An update of no length shows the first pose of the new fade, which must begin from the mixed
    // pose and not from either state.
    animator.Update(0);
    EXPECT_LT(Angle(hips.GetLocalRotation(), before), 0.1f);
    Frames(5);
    const float time = animator.GetNextState().time;
    animator.CrossFade("Movement", 0.5f);
    animator.Play("Movement");
    EXPECT_EQ(animator.GetNextState().time, time) << "a state that plays already goes on";
    // With the 5 frames before, this makes 0.55 seconds, just past the fade of 0.5. Had the second
    // request begun the fade again, it would still be running.
    Frames(6);
    EXPECT_FALSE(animator.IsInTransition());
    animator.CrossFade("Movement", 0.5f, 0, 0);
    EXPECT_TRUE(animator.IsInTransition()) << "unless it is to start anew";
    // Starts at the place of the last key, so the arm is fully turned at once.
    animator.Play("Strike", 0, 0.5f);
    animator.Update(0);
    ExpectAngles(arm, {-90, 0, 0});
}

TEST_F(AnimatorTest, ALayerCoversOnlyTheJointsOfItsClips)
{
    animator.SetFloat("speed", 1);
    // No layer is given; the state is found in the second one, while the walk goes on in the
    // first.
    animator.Play("Wave");
    Frames(5);
    ExpectAngles(hips, {0, 40, 0});
    ExpectAngles(arm, {0, 0, 90});
    animator.SetLayerWeight(1, 0);
    Frames(1);
    ExpectAngles(arm, {10, 0, 0});
    // The layer has its full weight again, yet "none" has no clips, so the stance shows through
    // once the short fade is over.
    animator.SetLayerWeight(1, 1);
    animator.CrossFade("none", 0.1f);
    Frames(3);
    ExpectAngles(arm, {10, 0, 0});
}

TEST_F(AnimatorTest, WhatAGraphLacksIsToldOnceAndFaultyClipsAreRefused)
{
    int warnings = 0;
    Log::AddSink([&](const Log::Message&) { ++warnings; });
    for (int i = 0; i < 3; ++i) {
        animator.SetBool("sick", true);
        animator.CrossFade("Dance", 0.1f);
    }
    EXPECT_FALSE(animator.GetBool("sick"));
    // Three rounds with two missing names each would be six warnings; each name is told once.
    EXPECT_EQ(warnings, 2);
    // The hips' track still has three turns, which no longer fit two times.
    walk.times = {0, 0.5f};
    EXPECT_THROW(graph.Prepare(), std::runtime_error);
}

}
