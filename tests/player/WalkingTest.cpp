/*
 * Steers the real player with a simulated stick over ground built for the tests, and checks his
 * pace, the edges that hold him, his breath, his speed attributes and his footsteps. Walk is the
 * shared probe: it turns a world direction into a stick position through Steer and fails once his
 * height differs from the floor's by more than 0.05, so it notices falling as well as climbing.
 * The stick stays held when Walk returns, and several tests build on that. Put starts him afresh
 * between runs.
 */
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Layers.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/Templates.hpp"
#include "engine/math/Random.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/PlayerRoot.hpp"
#include "player/movement/Endurance.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/movement/PlayerFallingOffCollider.hpp"
#include "player/movement/SyncInstruction.hpp"
#include "save/data/DataContainer.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {

/// The real player on a ledge of the test's own, far above the valley: 20 metres square, with a canal at z 0 to 3.
class Walking : public testing::Test {
protected:
    static constexpr float floor = 50;
    Game game;
    SceneObject& player = DiNodeExternal::Get<PlayerRoot>()->Owner();
    MovementEngine& mover = player.Require<MovementEngine>();
    GameplayAttributes& attributes = player.Require<GameplayAttributes>();

    Walking()
    {
        AddGround({-10, -10}, {10, 0});
        // The canal bed lies 1.2 lower, so stepping into it would trip the height check in Walk.
        AddGround({-10, 0}, {10, 3}, -1.2f);
        AddGround({-10, 3}, {10, 10});
        game.Run(0.1);
        Put({0, -5});
    }
    static void AddGround(Vector2 from, Vector2 to, float height = 0)
    {
        const Bounds box = Bounds::FromCorners({from.x, floor - 3, from.y}, {to.x, floor + height, to.y});
        SceneObject& ground = SceneObject::Create("Ground");
        ground.layer = Layers::Find("Ground");
        ground.AddComponent<BoxCollider>().SetBox(box.center, box.Size());
    }
    static void AddBridge() { Templates::Require("Footbridge").Copy().SetPosition({0, floor, 1.5f}); }
    void Put(Vector2 place)
    {
        player.SetPosition({place.x, floor, place.y});
        // Drops the speed left from an earlier walk, which would otherwise carry him away from the
        // new place.
        mover.Stop();
    }
    /// As the world has it, whatever the camera's heading.
    void Steer(Vector2 way)
    {
        const Camera& camera = *CameraHandler::GetInstance().mainCamera;
        // This is where a forward push would lead him. Turning the wanted way back by that heading
        // cancels the camera's own turn: if forward leads to +x, the way (1, 0) becomes the stick
        // (0, 1). The length is kept, so a way of 0.2 is a light push.
        const Vector3 ahead = CameraExtensions::ApplyCameraRotation(camera, Vector3::forward);
        const Vector3 stick = Quaternion::Look(ahead).Inverse() * Vector3{way.x, 0, way.y};
        game.HoldStick({stick.x, stick.z});
    }
    /// Fails as soon as he leaves the floor.
    Vector3 Walk(Vector2 way, double seconds)
    {
        Steer(way);
        // The deviation counts in both directions, up and down.
        const auto hasLeftTheFloor = [&] { return std::abs(player.GetPosition().y - floor) > 0.05f; };
        EXPECT_FALSE(game.RunUntil(hasLeftTheFloor, seconds))
            << "at " << player.GetPosition().x << ", " << player.GetPosition().z;
        return player.GetPosition();
    }
};

}

TEST_F(Walking, HeStartsTurnsAndStopsAtOnceAndHisLegsKeepUp)
{
    const Animator& animator = player.Require<Animator>();
    const float pace = mover.CurrentSpeed;
    Walk({1, 0}, 0.05);
    // Full pace after 0.05 seconds: there is no slow run-up.
    EXPECT_NEAR(mover.GetVelocity().x, pace, 0.01f);
    Walk({1, 0}, 0.5);
    EXPECT_LT(Angle(player.Forward(), Vector3::right), 0.5f);
    EXPECT_GT(animator.GetFloat("move_z"), 0.95f);
    EXPECT_TRUE(animator.GetBool("is_move"));
    EXPECT_TRUE(attributes.HasTag(GameplayTag::CharacterIsMoving));

    User::GetInput().inputEnabled = false;
    game.Run(0.1);
    EXPECT_NEAR(mover.GetVelocity().x, pace, 0.01f) << "the switch alone does not stop him";
    User::GetInput().inputEnabled = true;
    User::GetInput().Hold(player);
    // Hold takes effect at once, without a frame in between.
    EXPECT_EQ(mover.GetVelocity().x, 0);
    User::GetInput().LetGo(player);
    Walk({0.2f, 0}, 0.05);
    EXPECT_NEAR(mover.GetVelocity().x, pace * 0.4f, 0.01f) << "a finger near the middle walks slowly";

    game.ReleaseStick();
    game.Run(0.05);
    EXPECT_LT(mover.GetRigidbodySpeed(), 1e-4f);
    EXPECT_FALSE(animator.GetBool("is_move"));
    EXPECT_FALSE(attributes.HasTag(GameplayTag::CharacterIsMoving));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Walking, HeStandsCalmInThePictureAtAnyFrameRate)
{
    // He walks west for 8.5 seconds in all, 2.5 here and two for each rate, which is too long for
    // the ten metres he has on the ledge.
    AddGround({-100, -10}, {-10, 0});
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    std::vector<float> drawn; // pixels from the left
    game.engine->onLayout.Add(&player, [&] { drawn.push_back(camera.WorldToScreen(player.GetPosition()).x); });
    Walk({-1, 0}, 2.5);
    for (const int rate : {30, 60, 144}) {
        // The first second lets the camera settle at the new rate and is thrown away; only the
        // second one is measured.
        for (int frame = 0; frame < rate; ++frame) game.RunFrame(1.0 / rate);
        drawn.clear();
        for (int frame = 0; frame < rate; ++frame) game.RunFrame(1.0 / rate);
        const auto [least, most] = std::ranges::minmax(drawn);
        EXPECT_LT(most - least, 0.1f) << rate << " frames a second";
    }
}

TEST_F(Walking, HeGoesRoundAStoneAndNotOverIt)
{
    SceneObject& stone = SceneObject::Create("Stone");
    // The centre lies at floor height, so a dome sticks out of the ground, 0.1 beside his line.
    // Riding up on it would fail the height check, and ending beyond x 5 means that he got past.
    stone.SetPosition({3, floor, -5.1f});
    stone.AddComponent<SphereCollider>();
    EXPECT_GT(Walk({1, 0}, 1.5).x, 5);
}

TEST_F(Walking, HeCannotSqueezeIntoTheWedgeBetweenAWallAndTheEdge)
{
    SceneObject& wall = SceneObject::Create("Wall");
    wall.SetPosition({4, floor + 1, -9.5f});
    // The turn brings the wall's eastern end towards the edge at z -10, so the gap he walks into
    // narrows until it closes.
    wall.SetRotation(Quaternion::Euler({0, 12, 0}));
    wall.AddComponent<BoxCollider>().SetBox({}, {12, 2, 0.5f});
    Put({-1, -9.6f});
    const Vector3 end = Walk({1, 0}, 2);
    EXPECT_GT(end.z, -9.91f);
    // The stick is still pushing him east, so any trembling between wall and edge would show as
    // movement.
    EXPECT_FALSE(game.RunUntil([&] { return Distance(player.GetPosition(), end) > 0.01f; }, 2)) << "he stands calm";
    EXPECT_LT(Walk({-1, 0}, 0.5).x, end.x - 2) << "and gets out again";
}

TEST_F(Walking, TheCanalHoldsHimUntilTheBridgeIsBuilt)
{
    // The barrier has to hold with either vertical offset, with the canal open in both rounds.
    for (const std::string height : {"1.8", "1"}) {
        ReadRecord(player.Require<PlayerFallingOffCollider>(), R"({"offset":{"y":)" + height + "}}");
        Put({0, -5});
        EXPECT_NEAR(Walk({0, 1}, 2).z, -0.1f, 0.02f) << "by walls at a height of " << height;
    }
    AddBridge();
    // The ledge ends at z 10, and he stops the same 0.1 short of it as at the canal.
    EXPECT_NEAR(Walk({0, 1}, 3).z, 9.9f, 0.02f) << "and on to the ledge";
}

TEST_F(Walking, HeCrossesTheBridgeFromAnySideWithoutSnagging)
{
    AddBridge();
    // Two straight crossings close to the sides, two slanting in from outside and two slanting out
    // from the middle.
    const std::pair<Vector2, Vector2> approaches[] = {{{1.95f, -2}, {0, 1}},    {{-1.95f, 5}, {0, -1}},
                                                      {{4, -1}, {-0.7f, 0.7f}}, {{-4, 4}, {0.5f, -0.8f}},
                                                      {{0, -1}, {0.6f, 0.8f}},  {{0, 4}, {-0.8f, -0.6f}}};
    for (const auto& [start, way] : approaches) {
        Put(start);
        const float z = Walk(way, 2).z;
        // He has to come out on the opposite bank: beyond z 3.5 when walking towards larger z,
        // below -0.5 otherwise.
        EXPECT_TRUE(way.y > 0 ? z > 3.5f : z < -0.5f) << "from " << start.x << ", " << start.y << " to z " << z;
    }
}

TEST_F(Walking, HeDoesNotSlipThroughTheCornerBetweenBankAndBridge)
{
    AddGround({-2, 0}, {2, 3}); // without rails
    // On the diagonal he reaches z 0 about 0.8 further along x. Starts from x 0.9 to 1.5 therefore
    // arrive between 1.7 and 2.3, which sweeps across the corner at x 2 in steps of 0.02.
    for (float aside = -0.3f; aside < 0.3f; aside += 0.02f) {
        Put({1.2f + aside, -0.8f});
        Walk({0.7f, 0.7f}, 0.7);
    }
}

TEST_F(Walking, NoFingerLeadsHimOffTheGround)
{
    AddBridge();
    // A fixed seed makes a failing walk repeatable. No turn puts him back, so he sets off from
    // wherever the one before left him, and the loop ends at the first failure.
    Random::Seed(5);
    for (int turn = 0; turn < 400 && !HasFailure(); ++turn) {
        const float heading = Random::Range(0.0f, 360.0f) * degreesToRadians;
        Walk({std::sin(heading), std::cos(heading)}, Random::Range(0.1f, 1.5f));
    }
}

TEST_F(Walking, HeRunsWhileHisBreathLastsAndRestsToGetItBack)
{
    const Endurance& endurance = *player.Require<DataContainer>().TryGetValue<Endurance>();
    // Still walking after 0.9 seconds and running after 1.4, so the change comes in between, even
    // with a light push.
    Walk({0.2f, 0}, 0.9);
    EXPECT_EQ(mover.SpeedFactor, 1);
    Walk({0.2f, 0}, 0.5);
    EXPECT_GT(mover.SpeedFactor, 1);
    EXPECT_EQ(endurance.GetFillAmount(), 1) << "a slow pace costs nothing";
    Walk({0, 0}, 0.2);
    EXPECT_GT(mover.SpeedFactor, 1) << "the finger is still down";

    // The edge is 5 metres away, so for most of this time he pushes against it, and his breath
    // runs out all the same.
    Walk({0, -1}, 10.2);
    EXPECT_TRUE(endurance.IsZero());
    // With the finger still down he does not begin to run again; only letting go brings rest.
    EXPECT_FALSE(game.RunUntil([&] { return mover.SpeedFactor != 1; }, 3));
    game.ReleaseStick();
    game.Run(1);
    EXPECT_NEAR(endurance.GetFillAmount(), 0.5f, 0.03f);
}

TEST_F(Walking, HisPaceFollowsAnAttributeAndGlidesToAnother)
{
    auto& sync = player.Require<SyncSpeedInstruction>();
    BuffVariable& speed = *attributes.Find(Attribute::MovementSpeed);
    const float halfway = (mover.CurrentSpeed + attributes.Find(Attribute::DiggingSand_MovementSpeed)->value()) / 2;
    sync.SmoothTransition(Attribute::DiggingSand_MovementSpeed, 0.5f);
    // Frames of 0.1, 0.1 and 0.05 add up to 0.25 seconds, exactly half of the glide.
    game.RunFrame(0.1), game.RunFrame(0.1), game.RunFrame(0.05);
    // Changed in the middle of the glide: the current speed must not jump to it, but the way back
    // has to aim at the new value.
    speed.SetBaseValue(7.5f);
    EXPECT_NEAR(mover.CurrentSpeed, halfway, 0.001f) << "the glide owns the value";

    sync.SmoothTransitionToStartAttribute(0.2f);
    game.RunFrame(0.1);
    EXPECT_NEAR(mover.CurrentSpeed, (halfway + 7.5f) / 2, 0.001f) << "on from where the first one was";
    game.Run(0.2);
    // The glide is over, so the attribute is followed directly again: 7.5 times 2 is 15.
    speed.SetMultiplicative(2);
    EXPECT_EQ(mover.CurrentSpeed, 15);

    // A duration of 0 switches within one frame, after which changes to the old attribute no
    // longer count.
    sync.SmoothTransition(Attribute::FlamethrowerMovementSpeed, 0);
    game.RunFrame();
    speed.SetMultiplicative(1);
    EXPECT_EQ(mover.CurrentSpeed, 2);
    // Without an attribute the last speed stays, even when the one it came from rises to 3.
    sync.SetAttribute(Attribute::None);
    attributes.Find(Attribute::FlamethrowerMovementSpeed)->SetBaseValue(3);
    EXPECT_EQ(mover.CurrentSpeed, 2);

    attributes.Find(Attribute::RotateSpeed)->SetBaseValue(90);
    EXPECT_EQ(mover.RotateSpeed, 90);
}

TEST_F(Walking, HisStepsAreHeardAtAnyPaceAndLeaveNothingBehind)
{
    const auto countHeard = [&] {
        // Only active objects are searched, so a footstep put back in its pool does not count.
        return std::ranges::count_if(
            game.engine->ActiveScene().GetComponentsInChildren<AudioSource>(SceneObject::Search::ActiveOnly),
            [](const AudioSource* source) {
                return source->IsPlaying() && source->clip && source->clip->name.starts_with("Footstep");
            });
    };
    // A light push one way and a full one the other: a step must be heard within a second, and
    // silence must follow a second after the release.
    for (const float stick : {0.2f, -1.0f}) {
        Steer({stick, 0});
        EXPECT_TRUE(game.RunUntil([&] { return countHeard() > 0; }, 1)) << stick;
        game.Run(1);
        game.ReleaseStick();
        game.Run(1);
        EXPECT_EQ(countHeard(), 0);
    }
    // All objects are searched here because the pooled footstep still exists but is inactive.
    EXPECT_FALSE(Scenes::RequireObject("Left Footstep(Clone)", SceneObject::Search::All).IsActive())
        << "back in its pool";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Walking, HePassesThroughALayerForAsLongAsThatIsIgnored)
{
    // The box stands on the floor across his path, from x 1.5 to 2.5, too long to be walked round
    // in a straight line.
    game.Add(
        R"({ "layer": "Item", "position": [2, 51, -5], "components": [ { "BoxCollider": { "_size": [1, 2, 8] } } ] })");
    SceneObject& rule =
        game.Add(R"({ "components": [ { "Player_IgnoreLayer": { "_layer": ["Player"], "_layerTwo": ["Item"] } } ] })");
    EXPECT_GT(Walk({1, 0}, 1).x, 4);
    rule.SetActive(false);
    // Without the rule the box is solid again and stops him at its far face, x 2.5, on the way
    // back.
    EXPECT_GT(Walk({-1, 0}, 1).x, 2.5f);
}
