/*
 * Lets a capsule with a body, and a few other things, move through small scenes and checks where
 * they end up and how fast they still are. The members of the fixture are initialised in the order
 * in which they stand, so the engine is there before the first object is created. Walk advances
 * the whole scene and not just the walker, which is why some tests call it with no velocity to let
 * time pass for a crate, a fence or a ball. The expected places follow from the sizes of the boxes
 * and from the half metre between the capsule's axis and its side.
 */
#include "engine/physics/Body.hpp"
#include "engine/Engine.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/time/Tween.hpp"
#include <gtest/gtest.h>

namespace {

/// A character of 2 m on a floor whose top lies at height 0.
struct BodyTest : testing::Test {
    Engine engine;
    BoxCollider& floor = MakeBox({0, -0.5f, 0}, {40, 1, 40});
    SceneObject& walker = SceneObject::Create("walker");
    Body& body = walker.AddComponent<Body>();
    CapsuleCollider& capsule = walker.AddComponent<CapsuleCollider>();
    PhysicsMaterial smooth;

    BodyTest()
    {
        smooth.friction = 0;
        body.frozen.rotation = true;
        walker.SetPosition({0, 1, 0});
    }
    BoxCollider& MakeBox(Vector3 position, Vector3 size)
    {
        SceneObject& object = SceneObject::Create("box");
        object.SetPosition(position);
        BoxCollider& box = object.AddComponent<BoxCollider>();
        box.SetBox({}, size);
        return box;
    }
    /// Like a stick that is held: the horizontal velocity is set in every step.
    Vector3 Walk(Vector3 velocity, float seconds)
    {
        // The half rounds to the nearest count of frames: 0.02 s gives about 1 + 0.5, cut to 1.
        // Without it a product a hair below 1 would run no frame at all.
        for (int i = 0; i < int(seconds * 50 + 0.5f); ++i) {
            // The vertical part is kept, or falling and climbing would start from nothing in each
            // frame.
            body.velocity = {velocity.x, body.velocity.y, velocity.z};
            engine.RunFrame(0.02);
        }
        return walker.GetPosition();
    }
};

TEST_F(BodyTest, FallsAndStandsStillOnTheFloor)
{
    walker.SetPosition({0, 6, 0});
    for (int i = 0; i < 40; ++i) engine.RunFrame(0.02);
    // After 0.8 s he has fallen about 3.1 of the 5 m, so this is still the speed of a free fall.
    // He lands some 0.2 s later, within the next loop.
    EXPECT_NEAR(body.velocity.y, -9.81f * 0.8f, 0.01f);
    for (int i = 0; i < 50; ++i) engine.RunFrame(0.02);
    const Vector3 position = walker.GetPosition();
    EXPECT_LT(Distance(position, {0, 1, 0}), 1e-3f);
    EXPECT_LT(body.velocity.Length(), 1e-3f);
    // The pose version tells whether the pose was written, which comparing positions would not:
    // writing the same place again would go unnoticed there.
    const auto version = walker.GetPoseVersion();
    for (int i = 0; i < 50; ++i) engine.RunFrame(0.02);
    EXPECT_EQ(walker.GetPoseVersion(), version) << "who stands costs nobody anything";
}

TEST_F(BodyTest, WalksOverSeamsOfTheFloorWithoutStumbling)
{
    capsule.SetMaterial(&smooth);
    floor.Owner().DestroyNow();
    // The boxes cover x = -0.5 to 5.5 with seams at 0.5, 1.5 and so on to 4.5, all of which he
    // crosses on 5 m.
    for (int x = 0; x < 6; ++x) MakeBox({float(x), -0.5f, 0}, {1, 1, 40});
    Walk({}, 0.1f);
    for (int i = 0; i < 50; ++i) {
        // One frame at a time, so that a short hop at a seam shows in the height after that very
        // step.
        Walk({5, 0, 0}, 0.02f);
        ASSERT_NEAR(walker.GetPosition().y, 1, 1e-3f) << walker.GetPosition().x;
    }
    EXPECT_NEAR(walker.GetPosition().x, 5, 1e-2f);
}

TEST_F(BodyTest, SlidesAlongWallsAndStopsInCorners)
{
    capsule.SetMaterial(&smooth);
    walker.SetRotation(Quaternion::Euler({0, 110, 0})); // wherever it looks
    MakeBox({2, 1, 0}, {1, 2, 20});
    // The wall's face is at x = 1.5, so he stops at 1, while z goes on at its full 3 m/s for a
    // second.
    EXPECT_LT(Distance(Walk({3, 0, 3}, 1), {1, 1, 3}), 1e-2f);
    EXPECT_NEAR(body.velocity.x, 0, 1e-3f);
    MakeBox({0, 1, 6}, {20, 2, 1});
    // The second wall's face is at z = 5.5, which ends the slide at 5.
    EXPECT_LT(Distance(Walk({3, 0, 3}, 3), {1, 1, 5}), 1e-2f);
    capsule.SetMaterial(nullptr);
    // Without friction he would come back from z = 5 to 2 in this second. Pressed against the wall
    // with the default material he stays beyond 2.5.
    EXPECT_GT(Walk({3, 0, -3}, 1).z, 2.5f) << "rough surfaces hold back";
}

TEST_F(BodyTest, WhoIsWedgedInGoesWhereThereIsRoom)
{
    capsule.SetMaterial(&smooth);
    Walk({}, 0.1f);
    for (const float side : {-0.97f, 0.97f}) MakeBox({0, 1, side}, {2, 2, 1}); // each 3 cm deep in him
    // The gap is 0.94 m wide for a capsule of 1 m, and the walls end at x = 1. Getting past 2
    // shows that being pushed out of both sides does not hold him, though he also leans on one of
    // them.
    EXPECT_GT(Walk({3, 0, 0.5f}, 1).x, 2);
}

TEST_F(BodyTest, WhoIsHeldForAWhileGoesRoundWhatEndsNearby)
{
    capsule.SetMaterial(&smooth);
    MakeBox({0, 1, 1}, {40, 2, 1}); // he walks along this wall
    BoxCollider& pot = MakeBox({2, 1, 0}, {1, 2, 0.6f});
    // He is at the pot after a third of a second and is then held for about 0.2 s, too short for
    // going round.
    EXPECT_LT(Distance(Walk({3, 0, 0}, 0.55f), {1, 1, 0}), 1e-2f) << "he may have come for it";
    EXPECT_GT(Walk({3, 0, 0}, 2).x, 4);
    walker.SetPosition({0, 1, 0});
    // Now the pot reaches to z = -1.5 instead of -0.3. That is too far to go round, so he stays in
    // front of it however long he pushes.
    pot.SetBox({}, {1, 2, 3});
    EXPECT_LT(Distance(Walk({3, 0, 0}, 3), {1, 1, 0}), 1e-2f);
}

TEST_F(BodyTest, WhoTurnsBackOnHisWayRoundAThingGoesBackAtOnce)
{
    capsule.SetMaterial(&smooth);
    MakeBox({2, 1, 0}, {1, 2, 1});
    Walk({3, 0, 0}, 0.4f);
    Walk({0.3f, 0, 0}, 0.3f);
    // From about x = 1 half a second at 5 m/s leads to -1.5, which leaves a tenth of a second at
    // most for lingering.
    EXPECT_LT(Walk({-5, 0, 0}, 0.5f).x, -1);
}

TEST_F(BodyTest, KeepsItsFrozenAxesAndClimbsOnlyWhereItMayRise)
{
    capsule.SetMaterial(&smooth);
    MakeBox({2, 0, 0}, {1, 0.3f, 1}); // a step of 15 cm
    body.frozen.y = true;
    // The lower round end has its middle at height 0.5, which is 0.35 above the edge of the step.
    // With a radius of 0.5 it meets that edge at a horizontal distance of sqrt(0.25 - 0.1225) =
    // 0.357, so x = 1.5 - 0.357 = 1.143.
    EXPECT_LT(Distance(Walk({3, 0, 0}, 1), {1.14f, 1, 0}), 0.02f);
    body.frozen.y = false;
    EXPECT_NEAR(Walk({3, 0, 0}, 0.35f).y, 1.15f, 0.01f);

    Body& crate = MakeBox({-5, 0.5f, 0}, {1, 1, 1}).Owner().AddComponent<Body>();
    crate.frozen.x = true;
    crate.velocity = {3, 0, 2};
    Walk({}, 1);
    EXPECT_NEAR(crate.Owner().GetPosition().x, -5, 0.01f) << "nor does what may turn leave its rail";
    EXPECT_GT(crate.Owner().GetPosition().z, 0.2f);
}

TEST_F(BodyTest, AKinematicBodyIsMovedByOthersOnlyAndPushesWhoStandsInItsWay)
{
    SceneObject& door = MakeBox({5, 1, 0}, {1, 2, 2}).Owner();
    Body& leaf = door.AddComponent<Body>();
    leaf.isKinematic = true;
    leaf.velocity = {1, 0, 0};
    Walk({}, 0.1f);
    // A velocity of 1 m/s would have moved it by 0.1 m. The comparison is exact because nothing
    // may write to its place.
    EXPECT_EQ(door.GetPosition().x, 5);
    for (int i = 0; i < 50; ++i) {
        door.SetPosition(door.GetPosition() - Vector3{0.1f, 0, 0});
        Walk({}, 0.02f);
    }
    // The door ends at x = 0 with its face at -0.5, and he is half a metre in front of that.
    EXPECT_NEAR(walker.GetPosition().x, -1, 1e-2f);
}

// Notes x while a frame is ending, when the object has the place in which it is drawn. Outside of
// frames the same call can give another one.
class PositionLog final : public Component {
public:
    DESCRIBED(PositionLog);
    std::vector<float> places;
    void OnAfterFrame() override { places.push_back(Owner().GetPosition().x); }
};
DESCRIBE(PositionLog) {}

TEST_F(BodyTest, IsDrawnMovingEvenlyWhateverTheLengthOfFrames)
{
    capsule.SetMaterial(&smooth);
    Walk({}, 0.1f);
    const PositionLog& log = walker.AddComponent<PositionLog>();
    SceneObject& goods = SceneObject::Create("goods");
    const PositionLog& goodsLog = goods.AddComponent<PositionLog>();
    // The 9 s outlast the frames below, so the tween copies his place in each of them.
    Tween::Value(goods, 0, 1, 9, [&](float) { goods.SetPosition(walker.GetPosition()); });
    for (int i = 0; i < 32; ++i) {
        body.velocity.x = 3;
        // These frames are shorter than the steps of 0.02 s, so some of them bring no new step.
        engine.RunFrame(1 / 60.0);
    }
    for (int i = 5; i < 32; ++i) EXPECT_NEAR(log.places[i] - log.places[i - 1], 0.05f, 1e-3f) << i;
    EXPECT_EQ(goodsLog.places, log.places) << "what a tween brings to him stays with him";
    // The 32 frames last 26 steps and two thirds of another. He is drawn between the last two
    // steps, a third of 0.06 m behind the newer one.
    EXPECT_NEAR(walker.GetPosition().x - log.places.back(), 0.02f, 1e-3f)
        << "outside of frames it stands where physics has it";
}

TEST_F(BodyTest, NothingThinIsPassedAtSpeed)
{
    MakeBox({10, 1, 0}, {0.05f, 20, 40});
    // He covers 1.2 m in a step, 24 times the thickness of the wall. Its face at 9.975 less his
    // radius gives 9.475.
    EXPECT_NEAR(Walk({60, 0, 0}, 0.5f).x, 9.475f, 1e-2f);
}

TEST_F(BodyTest, WhatMayTurnTipsOverWhenItIsPushedAndComesToRest)
{
    SceneObject& fence = MakeBox({0, 0, 5}, {2, 2, 0.2f}).Owner();
    // Moves the box up by half its height, so that the object's origin is at the foot and its
    // height tells how the fence lies: 0.1, half the thickness, when it is flat.
    fence.Require<BoxCollider>().SetBox({0, 1, 0}, {2, 2, 0.2f});
    Body& push = fence.AddComponent<Body>();
    push.velocity = {0, 0, 6};
    Walk({}, 5);
    EXPECT_GT(fence.Up().z, 0.99f) << "lies on its back";
    EXPECT_NEAR(fence.GetPosition().y, 0.1f, 0.02f);
    EXPECT_GT(fence.GetPosition().z, 6);
    EXPECT_LT(push.velocity.Length(), 0.01f);

    const auto version = fence.GetPoseVersion();
    Walk({}, 1);
    EXPECT_EQ(fence.GetPoseVersion(), version);
    push.isKinematic = true;
    // In the air and kinematic, it must not fall.
    fence.SetPosition({0, 9, 0});
    Walk({}, 0.2f);
    EXPECT_EQ(fence.GetPosition().y, 9);
}

TEST_F(BodyTest, WhatLiesStillMovesAgainWhenItIsBumpedOrLosesItsHold)
{
    BoxCollider& shelf = MakeBox({4, 0.5f, 0}, {3, 1, 3});
    SceneObject& ball = SceneObject::Create("ball");
    ball.SetPosition({4, 1.5f, 0});
    ball.AddComponent<SphereCollider>();
    ball.AddComponent<Body>();
    Walk({}, 5);
    EXPECT_NEAR(ball.GetPosition().y, 1.5f, 0.01f);
    shelf.Owner().DestroyNow();
    Walk({}, 5);
    EXPECT_NEAR(ball.GetPosition().y, 0.5f, 0.01f);
    // He starts at x = 0 and touches the ball at 3, with half of the time left to push it.
    Walk({2, 0, 0}, 3);
    EXPECT_GT(ball.GetPosition().x, 6);
}

}
