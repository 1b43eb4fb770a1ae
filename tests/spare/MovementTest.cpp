/*
 * Drives a walker by fixed steps and checks the velocity, speed or place that its movement rules
 * leave him with. The rules are given as JSON and applied in the order listed, each working on the
 * result of the one before. The expected numbers fit a step of 0.02 s and a top speed of 5, on
 * which most of the worked values rest. Turning towards a point and the friction of a moving body
 * are checked separately at the end.
 */
#include "engine/animation/Animator.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "player/Walker.hpp"
#include "player/movement/MovementEngine.hpp"
#include "spare/BareFloor.hpp"
#include "spare/player/movement/PushModule.hpp"
#include "spare/player/movement/TransformLookAt.hpp"
#include <gtest/gtest.h>

TEST(Modificators, ModificatorsChangeTheVelocityInTheirOrder)
{
    const std::string fly = R"({ "EnableFlyMovement": {} })", gravity = R"({ "CustomGravityModificator": {} })";
    const std::string minimum = R"({ "MinimumVelocityModificator": { "MinMagnitude": 2 } })";
    // The height of the input is ignored, and without a rule for it he cannot move in the air.
    // Flying before gravity leaves a fall of -0.2, while flying after gravity clears it, so the
    // order counts. The minimum raises a slow walk from 0.5 to 2 but does not set a standing
    // walker in motion.
    const struct {
        std::string modificators;
        float height;
        Vector3 input, velocity; ///< after one step
    } cases[] = {
        {"", 0, {0.6f, 9, 0.8f}, {3, 0, 4}},
        {"", 3, {1, 0, 0}, {}},
        {gravity, 0.3f, {1, 0, 0}, {5, -1, 0}},
        {fly + "," + gravity, 3, {1, 0, 0}, {5, -0.2f, 0}},
        {gravity + "," + fly, 3, {1, 0, 0}, {5, 0, 0}},
        {gravity + R"(, { "LimitMovementToPlaneXZ": { "planePositionY": 3 } })", 3, {}, {}},
        {minimum, 0, {0.1f, 0, 0}, {2, 0, 0}},
        {minimum, 0, {}, {}},
        {R"({ "SetForwardVelocityDirection": { "_fowardAnchor": "@it" } })", 0, {1, 0, 0}, {0, 0, 5}},
    };
    for (const auto& one : cases) {
        Walker walker(one.modificators);
        walker.mover.SetPositionY(one.height);
        walker.mover.SetInput(one.input);
        walker.Run(1);
        EXPECT_LT(Distance(walker.mover.GetVelocity(), one.velocity), 1e-4f) << one.modificators << one.height;
    }
}

TEST(Modificators, ItsSpeedStaysInItsBoundsAndMayGrowAndDieAway)
{
    Walker walker(R"({ "SpeedAccelrationModificator": { "_accelerationPerSecond": 10, "_stopDamping": 0.1 } })");
    MovementEngine& mover = walker.mover;
    std::vector<float> told;
    mover.onSpeedChanged.Add(&mover, [&](float speed) { told.push_back(speed); });
    mover.SetSpeed(99);
    // The second argument lowers the upper bound, so 9 becomes 3. The bound remains for the steps
    // below.
    mover.SetSpeed(9, 3);
    mover.SetSpeed(-3);
    EXPECT_EQ(told, (std::vector<float>{5, 3, 0}));

    mover.SetInput(Vector3::forward);
    // Ten steps are 0.2 s, and 10 per second makes that a speed of 2. Ten more would give 4, but
    // the bound of 3 holds.
    walker.Run(10);
    EXPECT_NEAR(mover.CurrentSpeed, 2, 1e-4f);
    walker.Run(10);
    mover.Stop();
    // Stop does not cut the speed at once; the damping takes it down over the following steps.
    EXPECT_EQ(mover.CurrentSpeed, 3);
    walker.Run(25);
    EXPECT_LT(mover.CurrentSpeed, 0.01f);
}

TEST(Modificators, APushDiesAway)
{
    Walker walker(R"({ "ApplyPushVelocity": { "_pushModule": "@it" } })",
                  R"(, { "PushModule": { "_rg": "@it", "_pushModifier": 2 } })");
    // The push comes from the side of positive x, so he moves towards negative x. A strength of 2
    // times the modifier 2 makes 4, of which half is left after 11 steps and nothing after 22.
    walker.object.Require<PushModule>().PushAt({1, 5, 0}, 2);
    walker.Run(11);
    EXPECT_NEAR(walker.mover.GetVelocity().x, -2, 1e-3f);
    walker.Run(11);
    EXPECT_EQ(walker.mover.GetRigidbodySpeed(), 0);
}

TEST(Modificators, APushCarriesHimAsFarInTheAirAsOnTheGround)
{
    const std::string gravity = R"({ "CustomGravityModificator": {} })";
    const std::string rule = R"(, { "ApplyPushVelocity": { "_pushModule": "@it" } })";
    const std::string byItself = R"(, "_autoApplyToRigibody": true)";
    const struct {
        // The members are appended inside the PushModule's braces, so a text that is not empty
        // must begin with a comma.
        std::string modificators, members;
        float metres; // with both he is pushed twice
    } cases[] = {{gravity + rule, "", 0.7f}, {gravity, byItself, 0.7f}, {gravity + rule, byItself, 1.4f}};
    for (const auto& [modificators, members, metres] : cases) {
        for (const int upwards : {0, 10}) {
            Walker walker(
                modificators,
                R"(, { "Animator": {} }, { "PushModule": { "_rg": "@it", "_pushModifier": 4, "_pushHeightModifier": )" +
                    std::to_string(upwards) + members + "} }");
            SceneObject& blast = SceneObject::Create("blast");
            blast.SetPosition({3, 0, 0});
            // The blast is passed through the Animator by the name of the method. Ten steps are
            // enough to see whether he has left the ground, and 190 more let the push run out. The
            // second push must add the same distance again, so 0.7 m becomes 1.4 m.
            for (const float push : {1, 2}) {
                walker.object.Require<Animator>().Call("PushAwayFrom", Ref<Object>(&blast));
                walker.Run(10);
                EXPECT_EQ(walker.object.GetPosition().y > 0.1f, upwards > 0);
                walker.Run(190);
                EXPECT_NEAR(walker.object.GetPosition().x, -metres * push, 0.2f * push) << members << upwards;
            }
        }
    }
}

TEST(Modificators, ItClimbsStepsOnlyWithTheRuleForThat)
{
    const std::string climbing =
        R"({ "Set_Direction_Based_On_Surface_Height_And_Angle": { "_origin": "@it", "_groundLayer": ["Ground"] } },)";
    for (const bool climbs : {false, true}) {
        Walker walker((climbs ? climbing : "") + R"({ "CustomGravityModificator": {} })");
        walker.mover.SetInput(Vector3::right);
        // At speed 5 a hundred steps cover up to 10 m, so a walker who has not passed 6 m was held
        // up on the way.
        walker.Run(100);
        EXPECT_EQ(walker.object.GetPosition().x > 6, climbs);
    }
}

TEST(TransformLookAt, TurnsTheShorterWay)
{
    Walker walker;
    walker.Run(1);
    walker.object.SetRotation(Quaternion::Euler({20, 10, 0}));
    TransformLookAt lookAt;
    lookAt.Init(walker.object, 400);
    lookAt.SetPoint(walker.object.GetPosition() + Quaternion::Euler({-30, 350, 0}) * Vector3::forward);
    lookAt.SetEnabled(true);
    // From 10 to 350 degrees the shorter way is 20 degrees down through zero. At 400 degrees per
    // second a step turns him by 8: 10, 2, -6, and then -10, since the last step must not
    // overshoot.
    for (const float heading : {2, -6, -10, -10}) {
        lookAt.Run();
        EXPECT_NEAR(walker.Heading(), heading, 0.01f);
    }
    // Neither his own tilt of 20 degrees nor the height of the point may remain: he ends upright.
    EXPECT_NEAR(walker.object.Up().y, 1, 1e-5f);
}

using Materials = BareFloor;

TEST_F(Materials, ABodyIsSmoothOnlyWhileItMoves)
{
    SceneObject& ball = game.Add(R"({ "id": "it", "position": [5, 50.5, -5], "components": [
        { "SphereCollider": {} }, { "Body": { "hasGravity": false, "frozen": { "rotation": true } } },
        { "ChangePhysicsMaterial": { "_rg": "@it", "_collider": "@it", "_movementMaterial": "Smooth" } } ] })");
    for (const float speed : {1.0f, 0.0f}) {
        ball.Require<Body>().velocity = {speed, 0, 0};
        game.Run(0.1);
        EXPECT_EQ(ball.Require<Collider>().GetFriction(), speed > 0 ? 0 : PhysicsMaterial::usualFriction);
    }
}
