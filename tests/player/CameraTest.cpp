/*
 * Checks how a TransformFollower places and turns its object, and then how the player's camera
 * behaves in a whole game. The fixture runs a bare Engine with two objects: tests move the target,
 * let frames pass and compare the eye's place and heading with values worked out by hand. Flights
 * and visits report their end through callbacks that append to one string, which shows both who
 * was called and in which order. The PlayerCamera tests start a Game instead, because they need
 * the real player, screen and scene.
 */
#include "camera/CameraHandler.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Screen.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

using enum TransformFollower::AnimateType;
using enum TransformFollower::InitialUpdateType;

namespace {

/// Follows a target at the origin from 3 metres above and 4 behind it.
class Follower : public testing::Test {
protected:
    Engine engine;
    SceneObject& target = SceneObject::Create("Target");
    SceneObject& eye = SceneObject::Create("Eye");
    TransformFollower& follower = eye.AddComponent<TransformFollower>();
    std::string calls;

    // The offset is set before the target, because the instant update places the eye with the
    // offset it finds.
    Follower()
    {
        follower.positionOffset = {0, 3, -4};
        follower.SetTarget(&target, UpdateInstantly, 0);
    }
    void Run(double seconds, double frame = 0.02)
    {
        // Counting from half a frame keeps rounding from adding or dropping one: a second at 0.02
        // is 50 frames, the last of them at 0.99.
        for (double passed = frame / 2; passed < seconds; passed += frame) engine.RunFrame(frame);
    }
    auto Note(const char* what)
    {
        return [this, what] { calls += what; };
    }
    // Returns a result instead of a bool so that a failure prints where the eye really was. It may
    // be off by less than a centimetre.
    testing::AssertionResult IsAt(Vector3 place) const
    {
        const Vector3 found = eye.GetPosition();
        if (Distance(found, place) < 0.01f) return testing::AssertionSuccess();
        return testing::AssertionFailure() << found.x << ", " << found.y << ", " << found.z;
    }
    // The turn about the vertical axis as a signed angle, so that a small turn to the left reads
    // -6 and not 354.
    float Heading() const { return DeltaAngle(0, eye.GetRotation().ToEuler().y); }
};

}

TEST_F(Follower, FollowsByItsModesAndLocks)
{
    using Moving = TransformFollower::PositionMode;
    using Turning = TransformFollower::RotationMode;
    // The target at (10, 1, 0) plus the offset (0, 3, -4) gives (10, 4, -4) along the world's
    // axes. In local mode the target's quarter turn makes the offset (-4, 3, 0), which gives (6,
    // 4, 0), and the heading is 90 + 10.
    target.SetPosition({10, 1, 0});
    target.SetRotation(Quaternion::Euler({0, 90, 0}));
    follower.eulerOffset = {0, 10, 0};
    follower.targetPosition = {1, 2, 3};
    const struct {
        Moving moving;
        Turning turning;
        Vector3 place;
        float heading;
    } cases[] = {{Moving::worldMode, Turning::worldMode, {10, 4, -4}, 100},
                 {Moving::manualMode, Turning::manualMode, {1, 2, 3}, 10},
                 {Moving::None, Turning::None, {1, 2, 3}, 10},
                 {Moving::localMode, Turning::localMode, {6, 4, 0}, 100},
                 {Moving::worldMode, Turning::lookAtMode, {10, 4, -4}, 10}};
    // The order of the cases matters: None keeps what it finds, so it has to come after the manual
    // case, whose place and heading it is expected to hold. In the last case the target lies
    // straight ahead, so only the 10 degrees of the offset remain.
    for (const auto& one : cases) {
        follower.ChangePositionMode(one.moving);
        follower.ChangeRotationMode(one.turning);
        Run(1);
        EXPECT_TRUE(IsAt(one.place));
        EXPECT_NEAR(Heading(), one.heading, 0.01f);
    }

    // The target rises from 1 to 9, but the locked height stays at the 4 it had, while the other
    // axes follow.
    follower.positionLock = TransformFollower::AxisLock::Y;
    target.SetPosition({0, 9, 0});
    Run(1);
    EXPECT_TRUE(IsAt({0, 4, -4}));
    // Without a target the eye stays where it is, but its heading goes to 0, although the offset
    // still asks for 10 degrees.
    follower.SetTarget(nullptr, UpdateSmoothly, 1);
    Run(1);
    EXPECT_TRUE(IsAt({0, 4, -4}));
    EXPECT_NEAR(Heading(), 0, 0.01f);
}

TEST_F(Follower, TurnsTheShorterWayAndKeepsATargetThatIsHeld)
{
    // While this is set, the next SetTarget has no effect. Otherwise the eye would follow itself.
    follower.SetDisableSetTarget(true);
    follower.SetTarget(&eye, UpdateInstantly, 0);
    // 350 degrees is 10 to the left. After a tenth of a second the eye is on its way there at
    // about -6, which the long way round would not give.
    follower.eulerOffset.y = 350;
    Run(0.1);
    EXPECT_TRUE(IsAt({0, 3, -4}));
    EXPECT_NEAR(Heading(), -6, 1);
}

TEST_F(Follower, FliesToItsPlaceOnceWhileItIsSwitchedOff)
{
    // Switched off, the follower does not follow by itself, so whatever moves the eye from here on
    // is the flight.
    follower.SetEnabled(false);
    target.SetPosition({10, 0, 0});
    follower.ForceUpdateAnimated(1, Linear, PositionAndRotation, Note("first "));
    Run(0.5);
    EXPECT_TRUE(IsAt({5, 3, -4}));
    target.SetPosition({20, 0, 0});
    // A flight is still under way, so this one is turned down and its callback does not run. The
    // first flight meanwhile ends at 20, where the target went after the start.
    follower.ForceUpdateAnimated(0.1f, Linear, Position, Note("refused "));
    Run(1);
    EXPECT_TRUE(IsAt({20, 3, -4})) << "it goes after its target";
    EXPECT_FALSE(follower.isTweened());

    follower.ContiniousAnimate(1, Linear, Position, Note("replaced "));
    // Unlike ForceUpdateAnimated, this call replaces a running flight. The callback of the
    // replaced one is dropped, so only "last" is added.
    follower.ContiniousAnimate(1, Linear, Position, Note("last"));
    Run(0.5);
    target.SetPosition({30, 0, 0});
    Run(0.5);
    EXPECT_TRUE(IsAt({30, 3, -4}));
    EXPECT_EQ(calls, "first last");
}

TEST_F(Follower, NothingPullsAtItWhileItFlies)
{
    target.SetRotation(Quaternion::Euler({0, 90, 0}));
    // Both methods have the same signature, so one pointer to a member lets the same checks run on
    // either.
    for (const auto fly : {&TransformFollower::ForceUpdateAnimated, &TransformFollower::ContiniousAnimate}) {
        target.SetPosition({});
        // The follower is switched on here, so this second brings the eye back over the origin
        // before the next flight starts from there.
        Run(1);
        target.SetPosition({10, 0, 0});
        eye.SetRotation({});
        (follower.*fly)(1, Linear, PositionAndRotation, {}, false);
        float share = 0;
        // Frames of uneven length make any pull besides the flight visible. A linear flight of one
        // second covers as much of its way as time has passed: after the first 0.05 seconds the
        // eye is at x = 0.5 and has turned 4.5 degrees.
        for (const float picture : {0.05f, 0.02f, 0.1f, 0.01f, 0.06f, 0.1f, 0.02f}) {
            engine.RunFrame(picture);
            share += picture;
            EXPECT_TRUE(IsAt({10 * share, 3, -4}));
            EXPECT_NEAR(Heading(), 90 * share, 0.1f);
        }
        Run(1);
    }
}

TEST_F(Follower, ReachesWhoeverRunsAndGoesOnAtHisPace)
{
    constexpr float pace = 5, picture = 0.02f;
    // Moves the target by one frame's step of 0.1 metres, runs that frame, and returns the eye's
    // speed in metres per second.
    const auto measurePace = [&] {
        const float before = eye.GetPosition().x;
        target.SetPosition(target.GetPosition() + Vector3{pace * picture, 0, 0});
        engine.RunFrame(picture);
        return (eye.GetPosition().x - before) / picture;
    };
    for (const auto fly : {&TransformFollower::ForceUpdateAnimated, &TransformFollower::ContiniousAnimate}) {
        // The eye starts 15 metres behind, so it has to catch up as well as keep pace.
        eye.SetPosition(target.GetPosition() - Vector3{15, 0, 0});
        (follower.*fly)(1, OutSine, PositionAndRotation, {}, false);
        // These 50 frames are the whole flight. OutSine slows down towards its end, but the
        // target's own movement has to be added to it, so the eye may not drop below 4.75 metres
        // per second.
        for (int i = 0; i < 50; ++i) EXPECT_GT(measurePace(), 0.95f * pace);
        // The following takes over after the flight and must hold the pace from its first frame,
        // without a jerk or a lag.
        for (int i = 0; i < 25; ++i) EXPECT_NEAR(measurePace(), pace, 0.05f * pace);
    }
}

TEST_F(Follower, VisitsAPointWhilePopupsWait)
{
    // The offset is 5 metres long, so a distance of 10 doubles it to (0, 6, -8), and the eye stops
    // at (20, 6, -8).
    follower.LookAtTween({.targetPoint = {20, 0, 0},
                          .targetAngles = Vector3{0, 90, 0},
                          .distance = 10,
                          .lookDelay = 2,
                          .onHalfComplete = Note("there "),
                          .onComplete = Note("back")});
    Run(2.5);
    // A visit that is not forced is refused while another runs: its callback stays silent, and it
    // adds no second element to the popup queue.
    follower.LookAtTween({.targetPoint = {}, .onComplete = Note("refused ")});
    EXPECT_TRUE(IsAt({20, 6, -8}));
    EXPECT_NEAR(Heading(), 90, 0.01f);
    EXPECT_EQ(PopupQueueElement::Elements().size(), 1u);

    Run(1.5);
    EXPECT_TRUE(IsAt({0, 3, -4}));
    EXPECT_EQ(calls, "there back");
    EXPECT_FALSE(follower.isTweened());
    // The visit's element leaves the queue with its end. Popups would go on waiting if it stayed.
    EXPECT_TRUE(PopupQueueElement::Elements().empty());
    EXPECT_NEAR(Heading(), 0, 0.01f);
}

TEST_F(Follower, AForcedVisitEndsTheOneBeforeAndTheFollowingGoesOnAfterBoth)
{
    follower.LookAtTween({.targetPoint = {20, 0, 0}, .distance = 5, .lookDelay = 2, .onComplete = Note("first ")});
    Run(0.5);
    // A forced visit completes the running one within this call, before any frame, so "first " is
    // already noted in the next line.
    follower.LookAtTween(
        {.targetPoint = {-20, 0, 0}, .distance = 5, .lookDelay = 1, .isForced = true, .onComplete = Note("second")});
    EXPECT_EQ(calls, "first ");
    EXPECT_GT(eye.GetPosition().x, 5) << "it flies on from where it is";
    Run(1.5);
    EXPECT_TRUE(IsAt({-20, 3, -4}));
    EXPECT_TRUE(follower.isTweened());
    // The target moves during the visit. The way back leads to its new place: (0, 0, 4) plus the
    // offset is (0, 3, 0).
    target.SetPosition({0, 0, 4});
    Run(3);
    EXPECT_TRUE(IsAt({0, 3, 0}));
    EXPECT_EQ(calls, "first second");

    follower.LookAtTween({.targetPoint = {}, .distance = 5, .lookDelay = 2});
    // A follower that is destroyed in the middle of a visit has to take its popup queue element
    // along, because nobody else would remove it.
    eye.DestroyNow();
    EXPECT_TRUE(PopupQueueElement::Elements().empty());
}

TEST_F(Follower, AFlightGoesOnWhateverOthersTellAndEndsWithTheNewTarget)
{
    SceneObject& other = SceneObject::Create("Other");
    other.SetPosition({50, 0, 0});
    follower.LookAtTween({.targetPoint = {60, 0, 0}, .distance = 5, .lookDelay = 2});
    Run(1.5);
    // Neither a new target nor a preset breaks off the visit, so the eye still reaches 60.
    follower.SetTarget(&other, UpdateSmoothly, 0.5f);
    follower.SetPreset(follower.GetPreset()); // as when the screen is turned
    Run(0.5);
    EXPECT_TRUE(IsAt({60, 3, -4}));
    // Even an instant update may not move the eye away from a visit. Only the target set last
    // counts, and the way back ends over it at 50.
    follower.SetTarget(&target, UpdateInstantly, 0);
    follower.SetTarget(&other);
    EXPECT_TRUE(IsAt({60, 3, -4}));
    Run(2);
    EXPECT_TRUE(IsAt({50, 3, -4}));
}

TEST_F(Follower, SeesThePointOfEachFlightInEveryMode)
{
    using Moving = TransformFollower::PositionMode;
    using Turning = TransformFollower::RotationMode;
    // True if the line of sight passes within a tenth of a degree of the point, wherever the eye
    // stands.
    const auto sees = [this](Vector3 point) { return Angle(eye.Forward(), point - eye.GetPosition()) < 0.1f; };
    // The eye stands 3 above and 4 behind, so a pitch of atan(3 / 4), about 36.9 degrees, looks
    // straight at the target.
    const Vector3 down{std::atan(0.75f) / degreesToRadians, 0, 0}, point{20, 0, 0};
    SceneObject& goal = SceneObject::Create("Goal");
    goal.SetPosition({0, 0, 20});
    goal.SetRotation(Quaternion::Euler({0, -60, 0}));
    target.SetRotation(Quaternion::Euler({0, 90, 0}));
    const struct {
        Moving moving;
        Turning turning;
        Vector3 euler;
        std::optional<Vector3> visitAngles;
    } cases[] = {{Moving::localMode, Turning::localMode, down, {}},
                 {Moving::localMode, Turning::localMode, down, Vector3{50, 30, 0}},
                 {Moving::worldMode, Turning::lookAtMode, {}, {}},
                 {Moving::localMode, Turning::lookAtMode, {}, {}}};
    for (const auto& [moving, turning, euler, visitAngles] : cases) {
        follower.SetPreset({"", follower.positionOffset, euler, 0.1f, 0.1f, moving, turning});
        Run(1);
        EXPECT_TRUE(sees({}));
        follower.LookAtTween({.targetPoint = point, .targetAngles = visitAngles, .distance = 10, .lookDelay = 2});
        Run(2);
        EXPECT_TRUE(sees(point));
        Run(3);
        EXPECT_TRUE(sees({}));

        follower.SetEnabled(false); // as a hint does
        // The two objects are turned differently, so in local mode a flight has to use the new
        // target's own turn. The usual target comes last because the next case expects to begin
        // over it.
        for (SceneObject* seen : {&goal, &target}) {
            follower.SetTarget(seen);
            follower.ForceUpdateAnimated(1, Linear, PositionAndRotation);
            Run(1.1);
            EXPECT_TRUE(sees(seen->GetPosition()));
        }
        follower.SetEnabled(true);
    }
}

TEST_F(Follower, LockedAxesAreAsBeforeAfterShakesAndFlights)
{
    // A locked axis keeps the value it has. Height or heading that a shake or visit left behind
    // would therefore never be corrected by the following.
    follower.positionLock = TransformFollower::AxisLock::Y;
    follower.rotationLock = TransformFollower::AxisLock::Y;
    // The point lies 5 metres up and the view turns by 90 degrees, so both locked axes are moved
    // during the visit.
    const TransformFollower::Visit visit{
        .targetPoint = {20, 5, 0}, .targetAngles = Vector3{0, 90, 0}, .distance = 10, .lookDelay = 1, .isForced = true};
    // Single disturbances come first, then ones that overlap: a visit during a shake, a visit that
    // replaces another, one that is ended early, and an instant update during both a shake and a
    // flight.
    const std::function<void()> disturbances[] = {
        [&] { follower.Shake(0.5f, 1, 5); },
        [&] { follower.LookAtTween(visit); },
        [&] {
            follower.Shake(0.5f, 1, 5);
            Run(0.3);
            follower.LookAtTween(visit);
            Run(1.2);
            follower.LookAtTween(visit);
        },
        [&] {
            follower.LookAtTween(visit);
            Run(1.2);
            follower.EndVisit();
        },
        [&] {
            follower.Shake(0.5f, 1, 5);
            follower.ContiniousAnimate(0.5f, Linear, PositionAndRotation);
            Run(0.3);
            follower.ForceUpdate();
        },
    };
    // The eye is not put back between the disturbances, so small remainders would add up.
    for (const auto& disturb : disturbances) {
        disturb();
        Run(4);
        EXPECT_TRUE(IsAt({0, 3, -4})) << "disturbance " << &disturb - disturbances;
        EXPECT_NEAR(Heading(), 0, 0.01f);
    }
}

TEST_F(Follower, ShakesAsMuchAtAnyFrameRate)
{
    const auto measure = [&](double frame) {
        // The same seed before each run makes the two frame rates start from the same random
        // numbers.
        Random::Seed(1);
        follower.Shake(0.5f, 1, 5);
        float furthest = 0;
        for (double passed = 0; passed < 1.1; passed += frame) {
            engine.RunFrame(frame);
            // The target is at the origin, so the offset itself is the eye's place at rest.
            furthest = std::max(furthest, Distance(eye.GetPosition(), follower.positionOffset));
        }
        EXPECT_TRUE(IsAt({0, 3, -4}));
        return furthest;
    };
    const float slow = measure(1.0 / 30);
    // Without this the comparison would also pass if nothing shook.
    EXPECT_GT(slow, 0.1f);
    EXPECT_NEAR(measure(1.0 / 144), slow, 0.03f);
}

TEST(PlayerCamera, StepsBackOnAnUprightScreenAndSinksWithThePlayer)
{
    Game game;
    const SceneObject& player = DiNodeExternal::Get<PlayerRoot>()->Owner();
    const SceneObject& point = player.RequireInChildren<PlayerCameraPoint>().Owner();
    const SceneObject& eye = CameraHandler::GetInstance().mainCamera->Owner();
    // Goes the given distance from the eye along its view and has to arrive at the object, which
    // checks direction and distance at once.
    const auto looksAt = [&](const SceneObject& seen, float distance) {
        return Distance(eye.GetPosition() + eye.Forward() * distance, seen.GetPosition()) < 0.05f;
    };
    EXPECT_TRUE(looksAt(point, 21)) << "from the first frame on";
    Screen::Set({720, 1560});
    game.Run(1);
    EXPECT_TRUE(looksAt(point, 24));
    Screen::Set({1280, 720});
    // With this tag the camera aims at the player's own position instead of the camera point.
    player.Require<GameplayAttributes>().AddTag(GameplayTag::Died);
    game.Run(1);
    EXPECT_TRUE(looksAt(player, 21));
}

TEST(PlayerCamera, ThingsTurnToItAndASceneSaysHowFarItShowsShadows)
{
    Game game;
    SceneObject& carrier = game.Add(R"({ "children": [ { "components": [ { "LookAtCameraAnimation": {} } ] } ] })");
    const SceneObject& label = *carrier.GetChildren().front();
    SceneObject& sign = game.Add(R"({ "components": [ { "LookAtCameraAnimation": { "_onlyY": true } } ] })");
    game.Add(R"({ "components": [ { "ShadowDistanceSetting": { "_shadowDistance": 30 } } ] })");
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    // The sign stands 5 metres to the right and 9 below. Turning only about the vertical axis, it
    // ignores the height and faces straight left, towards the camera.
    sign.SetPosition(camera.Owner().GetPosition() + Vector3{5, -9, 0});
    Tween::Turn(carrier, {0, 90, 0}, 0.5f);
    // The carrier needs half a second, so it is still turning when the label is checked.
    game.Run(0.2);
    EXPECT_LT(Angle(label.Forward(), camera.Owner().Forward()), 0.1f) << "also while its carrier turns";
    EXPECT_LT(Angle(sign.Forward(), -Vector3::right), 0.1f);
    // The 30 of the content arrives at the camera as a radius of 10.
    EXPECT_EQ(camera.shadowRadius, 10);
}
