/*
 * Tries the game's own animation content and not clips made for the test. The fixture gives a
 * person the "Person" graph and a component that counts the calls its clips make; the tests set
 * parameters or fade to states, let seconds pass in short frames and compare counts and state
 * names. The numbers here therefore depend on the content and change with it.
 */
#include "engine/Engine.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/data/Assets.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include <gtest/gtest.h>

namespace {

/// Hears what the game's own people tell while they move.
class Witness final : public Component {
public:
    DESCRIBED(Witness);
    int steps = 0, blows = 0;
    std::string ended;

private:
    // The clips reach these private methods by the names listed under DESCRIBE, so a renamed
    // method must be renamed there and in the content.
    void PlayFootstepWalk() { ++steps; }
    void OnExtraction() { ++blows; }
    void OnAnimEnd(const std::string& name) { ended = name; }
};
DESCRIBE(Witness) { OPERATIONS(PlayFootstepWalk, OnExtraction, OnAnimEnd); }

struct PeopleTest : testing::Test {
    Engine engine;
    SceneObject& person = SceneObject::Create("person");
    Animator& animator = person.AddComponent<Animator>();
    Witness& witness = person.AddComponent<Witness>();

    PeopleTest() { animator.SetGraph(&Assets::Require<AnimatorGraph>("Person")); }
    // Runs frames of 0.02 seconds, fine enough to tell apart moments that lie a few tenths of a
    // second from each other.
    void Seconds(float seconds)
    {
        for (float now = 0; now < seconds; now += 0.02f) engine.RunFrame(0.02);
    }
};

TEST_F(PeopleTest, TheyStrikeOnceASwingAsLongAsTheyMine)
{
    animator.SetBool("mine", true);
    Seconds(8);
    EXPECT_EQ(witness.blows, 10);
    animator.SetBool("mine", false);
    // The swing under way may finish but must not strike again, so the count stays at 10 while the
    // person returns to "Movement".
    Seconds(2);
    EXPECT_EQ(witness.blows, 10);
    EXPECT_EQ(animator.GetCurrentState().name, "Movement");
    animator.SetFloat("tools_type", 1);
    animator.CrossFade("Extract Tool Stop", 0.2f);
    Seconds(3);
    // Counted on top of the 10 from before, so two slow blows fell in these three seconds.
    EXPECT_EQ(witness.blows, 12) << "too hard: they try again, slowly, until the tool is put away";
    // Putting the tool away is what ends the state; it must lead back to "Movement" within 0.2
    // seconds.
    animator.SetFloat("tools_type", 0);
    Seconds(0.2f);
    EXPECT_EQ(animator.GetCurrentState().name, "Movement");
}

TEST_F(PeopleTest, TheyTellOfTheirStepsAndWhenTheyHavePickedSomethingUp)
{
    Seconds(2);
    EXPECT_EQ(witness.steps, 0);
    animator.SetFloat("move_z", 0.4f);
    Seconds(6);
    // About 3.3 steps a second over 6 seconds; one more or less depends on where in the loop the
    // walk began.
    EXPECT_NEAR(witness.steps, 20, 1);
    animator.CrossFade("Pick Up", 0.15f);
    Seconds(0.8f);
    // 0.8 seconds after the fade began nothing is told yet; the call must come before 1.1 seconds,
    // and the person is back in "Movement" by 1.3.
    EXPECT_EQ(witness.ended, "");
    Seconds(0.3f);
    EXPECT_EQ(witness.ended, "pickup");
    Seconds(0.2f);
    EXPECT_EQ(animator.GetCurrentState().name, "Movement");
}

TEST_F(PeopleTest, WhoRunsIsHeardAndRaisesDustAsAFootLands)
{
    auto& figure = person.AddComponent<ModelRenderer>();
    figure.SetModel(&Assets::Require<Model>("Person"));
    auto& run = Assets::Require<AnimationClip>("Run");
    for (const AnimationMoment& moment : run.moments) {
        // Puts the figure directly into the pose of that moment, without running frames.
        animator.ShowPose(run, moment.time);
        // Takes a point 0.34 below the shin's joint, in the joint's own space, so that the bend of
        // the leg counts in its height.
        const auto heightOf = [&](const char* shin) { return figure.GetJoint(shin)->ToWorld({0, -0.34f, 0}).y; };
        // Either foot may be the one that lands, so the lower one is measured against the ground
        // at height 0.
        EXPECT_LT(std::min(heightOf("Left Shin"), heightOf("Right Shin")), 0.05f) << moment.call << moment.time;
    }
}

}
