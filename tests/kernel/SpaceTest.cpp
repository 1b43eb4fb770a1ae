/*
 * Checks the geometry helpers against points and angles that can be worked out by hand: circles,
 * arcs and smooth lines, headings, damped and limited angles, and what a camera or a plane meets.
 * Results are compared with a small tolerance because they come from trigonometry or repeated
 * steps. The engine is part of the fixture since cameras need an object in a scene and damping
 * needs the length of a frame.
 */
#include "engine/Engine.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/BoundsExtensions.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "kernel/space/MathFunctions.hpp"
#include "kernel/space/RotationUtilities.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include <gtest/gtest.h>

namespace {

struct SpaceTest : testing::Test {
    // Has to come before the object, because members are built in this order and the object is
    // created in the running engine.
    Engine engine;
    SceneObject& object = SceneObject::Create("object");
    static void ExpectNear(Vector3 found, Vector3 expected) { EXPECT_LT(Distance(found, expected), 1e-4f); }
};

TEST_F(SpaceTest, PointsOnCirclesLinesAndArcs)
{
    const float quarter = std::numbers::pi_v<float> / 2;
    // Angles are in radians and start at the x axis, so a quarter turn lies on z in one plane and
    // on y in the other.
    ExpectNear(VectorUtilities::GetAroundCircleXZ(quarter, 2), {0, 0, 2});
    ExpectNear(VectorUtilities::GetAroundCircleXY(quarter, 2), {0, 2, 0});
    EXPECT_EQ(VectorUtilities::CenterOfVectors({}), Vector3::zero);
    ExpectNear(VectorUtilities::CenterOfVectors(std::array{Vector3{1, 0, 0}, Vector3{3, 4, 0}}), {2, 2, 0});

    const Vector3 start{1, 0, 0}, end{3, 0, 0};
    ExpectNear(VectorUtilities::NearestPointOnFiniteLine(start, end, {2, 5, 0}), {2, 0, 0});
    ExpectNear(VectorUtilities::NearestPointOnFiniteLine(start, end, {9, 5, 0}), end);
    // A line without length has no direction to project on; its start is the answer.
    ExpectNear(VectorUtilities::NearestPointOnFiniteLine(start, start, {9, 5, 0}), start);
    // The result fits a circle around (0, -1, 0), the middle of the ends minus the third argument.
    // Its radius is the root of 2, so its top is at that root minus 1.
    ExpectNear(VectorUtilities::ArcLerp({-1, 0, 0}, {1, 0, 0}, {0, 1, 0}, 0.5f), {0, std::sqrt(2.f) - 1, 0});
}

TEST_F(SpaceTest, ASmoothLineGoesThroughAllItsPoints)
{
    const Vector3 a, b{1, 0, 0}, c{1, 0, 3}, d{0, 0, 2};
    const std::tuple<std::vector<Vector3>, float, std::size_t> lines[] = {
        {{}, 1, 0}, {{a}, 1, 1}, {{a, b}, 0.25f, 5}, {{a, b}, 0.6f, 2}, {{a, b, c}, 0.5f, 9}};
    for (const auto& [points, segment, count] : lines) {
        const std::vector<Vector3> line = VectorUtilities::SmoothLine(points, segment);
        EXPECT_EQ(line.size(), count);
        for (const Vector3 point : points) EXPECT_EQ(std::ranges::count(line, point), 1);
    }
    // Halfway between a and b the curve is (9a + 9b - before - after) / 16. Nothing comes before
    // a, so a is used twice: x is (9 - 1) / 16 = 0.5 and z is -3 / 16.
    ExpectNear(VectorUtilities::GetCurvedPath(std::array{a, b, c})[5], {0.5f, 0, -0.1875f});

    const std::pair<float, Vector3> places[] = {{0, b}, {0.5f, {1.125f, 0, 1.5625f}}, {1, c}};
    for (const auto& [share, place] : places)
        ExpectNear(MathFunctions::GetCatmullRomPosition(share, a, b, c, d), place);
}

TEST_F(SpaceTest, InputFollowsTheCamerasHeading)
{
    // Just the horizontal part of the view counts, and its length doesn't. A camera looking
    // straight down has no heading, so the input stays as it is.
    ExpectNear(VectorUtilities::ApplyCameraRotation(Vector3::forward, {2, -5, 0}), Vector3::right);
    ExpectNear(VectorUtilities::ApplyCameraRotation(Vector3::forward, {0, -1, 0}), Vector3::forward);
}

TEST_F(SpaceTest, AnglesTakeTheShorterWay)
{
    // The damping calls get no step of their own, so a frame has to run first to give them one.
    engine.RunFrame(0.02);
    Vector3 velocity, angles{350, 10, 0};
    angles = VectorUtilities::SmoothDampEulerAngle(angles, {10, 350, 0}, velocity, 0.1f);
    // From 350 to 10 the short way leads up through 360, and from 10 to 350 down through 0.
    EXPECT_GT(angles.x, 350);
    EXPECT_LT(angles.y, 10);

    // Results lie between 0 and 360, so -60 held at -45 becomes 315. An angle outside goes to the
    // nearer end: 180 is closer to 90 than to 0.
    const std::array clamped{std::array{370.f, 0.f, 90.f, 10.f},    std::array{120.f, 0.f, 90.f, 90.f},
                             std::array{-30.f, -45.f, 45.f, 330.f}, std::array{-60.f, -45.f, 45.f, 315.f},
                             std::array{180.f, 0.f, 90.f, 90.f},    std::array{0.f, 0.f, 180.f, 0.f}};
    for (const auto& [angle, min, max, expected] : clamped)
        EXPECT_FLOAT_EQ(RotationUtilities::ClampAngle(angle, min, max), expected) << angle;
    // Whole turns are removed and what is above 180 becomes negative, so 270 gives -90. Negative
    // angles such as -200 and -270 stay as they are.
    const std::pair<float, float> limited[] = {{350, -10}, {725, 5}, {-200, -200}, {-270, -270}, {270, -90}};
    for (const auto& [angle, expected] : limited) EXPECT_FLOAT_EQ(RotationUtilities::GetLimitedAngle(angle), expected);

    const Quaternion start = Quaternion::Euler({0, 80, 0}), target = Quaternion::Euler({0, 20, 0});
    Quaternion turned = start, turning{0, 0, 0, 0};
    // A quaternion and its negative are the same rotation, so there is nothing to turn here. The
    // loop below aims at a negated target for the same reason; without a sign check it would take
    // the long way.
    EXPECT_LT(Angle(RotationUtilities::QuaternionSmoothDamp(start, -start, turning, 0.1f), start), 0.1f);
    for (int i = 0; i < 50; ++i) turned = RotationUtilities::QuaternionSmoothDamp(turned, -target, turning, 0.1f);
    EXPECT_LT(Angle(turned, target), 0.1f);
}

TEST_F(SpaceTest, CamerasKnowWhatTheySee)
{
    auto& camera = object.AddComponent<Camera>();
    object.SetPosition({0, 10, 0});
    object.SetRotation(Quaternion::Euler({45, 90, 0}));
    // From a height of 10, looking down at 45 degrees along x, the view meets the floor 10 ahead.
    // The last argument moves the point 2 further in that direction.
    ExpectNear(CameraExtensions::GetCameraCenterFloorPoint(camera, 0), {10, 0, 0});
    ExpectNear(CameraExtensions::GetCameraCenterFloorPoint(camera, 0, 2), {12, 0, 0});

    // This point lies exactly on the line of sight but behind the camera, so a projection that
    // ignored depth would put it in the middle of the picture.
    const Vector3 middle{10, 0, 0}, behind{-10, 20, 0};
    const CameraExtensions::CameraRange all, none{.up = 0.5f};
    EXPECT_TRUE(CameraExtensions::IsInFrustum(middle, &camera));
    EXPECT_FALSE(CameraExtensions::IsInFrustum(behind, &camera));
    EXPECT_FALSE(CameraExtensions::IsInFrustum(middle, nullptr));
    EXPECT_TRUE(CameraExtensions::IsBoundsInCameraView({{10, 0, 8}, {1, 1, 8}}, &camera));
    EXPECT_TRUE(CameraExtensions::IsVectorInCameraViewRange(middle, &camera, all));
    EXPECT_FALSE(CameraExtensions::IsVectorInCameraViewRange({9, 1, 0}, &camera, none)) << "in the upper half";
    EXPECT_FALSE(CameraExtensions::IsVectorInCameraViewRange(behind, &camera, all));

    object.SetRotation({});
    // A level view never meets the floor, so the answer is the point straight below the camera at
    // the floor's height.
    ExpectNear(CameraExtensions::GetCameraCenterFloorPoint(camera, 1), {0, 1, 0});
}

TEST_F(SpaceTest, APlaneGoesThroughABoxOrPastIt)
{
    const Bounds box{{0, 5, 0}, {1, 1, 1}};
    EXPECT_TRUE(BoundsExtensions::Inside(box, Plane::Through({0, 5, 0}, {1, 1, 0})));
    // The plane lies 2 below the centre of the box, which reaches down by 1 at most.
    EXPECT_FALSE(BoundsExtensions::Inside(box, Plane::Through({0, 3, 0}, Vector3::up)));
}

}
