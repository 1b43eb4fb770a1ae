#include "player/movement/MovementEngine.hpp"
#include "engine/data/Templates.hpp"
#include "engine/data/TestContent.hpp"
#include "engine/physics/Body.hpp"
#include "player/movement/GroundChecker.hpp"
#include "spare/player/movement/PushModule.hpp"
#include "spare/player/movement/TransformLookAt.hpp"
#include <gtest/gtest.h>

namespace {

/// A ball that stands on a floor, before a step of 0.3 metres at x 5.
struct Walker {
    TestContent content;
    SceneObject& object;
    MovementEngine& mover = *object.GetComponent<MovementEngine>();

    explicit Walker(const std::string& modificators = "") : object(Make(modificators)) {}
    SceneObject& Make(const std::string& modificators)
    {
        content.Write("templates/Yard.json", R"({ "children": [
            { "layer": "Ground", "components": [ { "BoxCollider": { "_size": [40, 1, 40], "_center": [0, -0.5, 0] } },
                                                 { "BoxCollider": { "_size": [10, 0.6, 10], "_center": [10, 0, 0] } } ] },
            { "id": "it", "name": "Walker", "components": [
                { "SphereCollider": { "_radius": 0.3, "_center": [0, 0.3, 0] } },
                { "Body": { "hasGravity": false, "frozen": { "rotation": true } } },
                { "GroundChecker": { "checkGroundPivot": "@it", "groundLayer": ["Ground"] } },
                { "MovementEngine": { "_rg": "@it", "_groundChecker": "@it", "lookAtTargetSpeed": 90,
                                      "_modificators": [)" +
                                                 modificators + R"(] } },
                { "PushModule": { "_rg": "@it", "_pushModifier": 2 } } ] } ] })");
        return *Templates::Find("Yard")->Copy().FindChild("Walker");
    }
    void Run(int steps)
    {
        for (int step = 0; step < steps; ++step) content.engine.RunFrame(0.02);
    }
    float Heading() const { return DeltaAngle(0, object.GetRotation().ToEuler().y); }
};

}

TEST(MovementEngine, ModificatorsChangeTheVelocityInTheirOrder)
{
    const std::string fly = R"({ "EnableFlyMovement": {} })", gravity = R"({ "CustomGravityModificator": {} })";
    const std::string minimum = R"({ "MinimumVelocityModificator": { "MinMagnitude": 2 } })";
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

TEST(MovementEngine, ModificatorsAreFoundByTheirExactClass)
{
    struct Brake : MovementModificator {
        void PreVelocityUpdate(Vector3& velocity) override { velocity *= 0.5f; }
    };
    struct HandBrake : Brake {};
    Walker walker;
    walker.mover.AddModificator<HandBrake>();
    EXPECT_FALSE(walker.mover.GetModificator<Brake>());
    const Brake& brake = walker.mover.AddModificator<Brake>();
    EXPECT_EQ(walker.mover.GetModificator<Brake>(), &brake);
    walker.mover.RemoveModificator<Brake>();
    walker.mover.RemoveModificator<Brake>();
    walker.mover.SetInput(Vector3::right);
    walker.Run(1);
    EXPECT_EQ(walker.mover.GetVelocity().x, 2.5f);
}

TEST(MovementEngine, ItsSpeedStaysInItsBoundsAndMayGrowAndDieAway)
{
    Walker walker(R"({ "SpeedAccelrationModificator": { "_accelerationPerSecond": 10, "_stopDamping": 0.1 } })");
    MovementEngine& mover = walker.mover;
    std::vector<float> told;
    mover.onSpeedChanged.Add(&mover, [&](float speed) { told.push_back(speed); });
    mover.SetSpeed(99);
    mover.SetSpeed(9, 3);
    mover.SetSpeed(-3);
    EXPECT_EQ(told, (std::vector<float>{5, 3, 0}));

    mover.SetInput(Vector3::forward);
    walker.Run(10);
    EXPECT_NEAR(mover.CurrentSpeed, 2, 1e-4f);
    walker.Run(10);
    mover.Stop();
    EXPECT_EQ(mover.CurrentSpeed, 3);
    walker.Run(25);
    EXPECT_LT(mover.CurrentSpeed, 0.01f);
}

TEST(MovementEngine, ItFacesItsWayOrItsTargetUnlessItIsHeld)
{
    Walker walker;
    MovementEngine& mover = walker.mover;
    mover.SetInput({0.005f, 0, 0});
    walker.Run(5);
    EXPECT_GT(walker.object.GetPosition().x, 0);
    EXPECT_EQ(walker.Heading(), 0) << "too slight to turn it";
    mover.SetInput(Vector3::right);
    walker.Run(5);
    EXPECT_NEAR(walker.Heading(), 36, 0.1f);

    mover.Stop();
    mover.lookAtTarget = &SceneObject::Create("Target");
    mover.lookAtTarget->SetPosition({-10, 4, 0});
    walker.Run(10);
    EXPECT_NEAR(walker.Heading(), 18, 0.1f);
    mover.LockRotation = true;
    walker.Run(10);
    mover.LockRotation = false;
    mover.disable = true;
    mover.SetInput(Vector3::right);
    walker.Run(10);
    EXPECT_NEAR(walker.Heading(), 18, 0.1f);
    EXPECT_EQ(mover.GetRigidbodySpeed(), 0);
}

TEST(MovementEngine, APushDiesAway)
{
    Walker walker(R"({ "ApplyPushVelocity": { "_pushModule": "@it" } })");
    walker.object.GetComponent<PushModule>()->PushAt({1, 5, 0}, 2);
    walker.Run(11);
    EXPECT_NEAR(walker.mover.GetVelocity().x, -2, 1e-3f);
    walker.Run(11);
    EXPECT_EQ(walker.mover.GetRigidbodySpeed(), 0);
}

TEST(MovementEngine, ItClimbsStepsOnlyWithTheRuleForThat)
{
    const std::string climbing =
        R"({ "Set_Direction_Based_On_Surface_Height_And_Angle": { "_origin": "@it", "_groundLayer": ["Ground"] } },)";
    for (const bool climbs : {false, true}) {
        Walker walker((climbs ? climbing : "") + R"({ "CustomGravityModificator": {} })");
        walker.mover.SetInput(Vector3::right);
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
    for (const float heading : {2, -6, -10, -10}) {
        lookAt.Run();
        EXPECT_NEAR(walker.Heading(), heading, 0.01f);
    }
    EXPECT_NEAR(walker.object.Up().y, 1, 1e-5f);
}
