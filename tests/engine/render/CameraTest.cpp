/*
 * Turns places into pixels and back on a screen of known size, and checks which places the frustum
 * holds and which camera is the main one. Pixels count from the bottom left, and the third number
 * is the depth along the view, negative behind the eye.
 */
#include "engine/render/Camera.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Screen.hpp"
#include <gtest/gtest.h>

namespace {

struct CameraTest : testing::Test {
    Engine engine;
    Camera& camera = SceneObject::Create("camera").AddComponent<Camera>();

    // Set anew for each test, because the pixels expected depend on it and one test changes it.
    CameraTest() { Screen::Set({800, 400}); }
    static void ExpectNear(Vector3 a, Vector3 b)
    {
        EXPECT_LT(Distance(a, b), 1e-2f) << a.x << " " << a.y << " " << a.z;
    }
};

TEST_F(CameraTest, WhoLooksNorthHasTheEastOnTheRightHand)
{
    camera.Owner().SetPosition({0, 10, -20});
    camera.Owner().LookAt({0, 0, 0});
    const Vector3 middle = camera.WorldToScreen({0, 0, 0});
    // What the camera looks at is in the middle of the picture. Its depth is sqrt(10 * 10 + 20 *
    // 20), about 22.4.
    ExpectNear(middle, {400, 200, std::sqrt(500.0f)});
    EXPECT_GT(camera.WorldToScreen({1, 0, 0}).x, middle.x);
    EXPECT_GT(camera.WorldToScreen({0, 0, 1}).y, middle.y) << "the north is farther up";
    // On the line of sight, but extended backwards beyond the camera.
    EXPECT_LT(camera.WorldToScreen({0, 30, -60}).z, 0) << "behind the eye";
}

TEST_F(CameraTest, PixelsAndPlacesAnswerEachOther)
{
    camera.Owner().SetPosition({3, 5, -7});
    camera.Owner().SetRotation(Quaternion::Euler({30, 200, 10}));
    const Vector3 place = camera.ScreenToWorld({123, 321, 9});
    ExpectNear(camera.WorldToScreen(place), {123, 321, 9});
    // The ray is measured along itself, not by depth. Away from the middle of the picture that is
    // more than 9, so the real distance is needed.
    ExpectNear(camera.ScreenToRay({123, 321}).At(Distance(place, camera.Owner().GetPosition())), place);
    ExpectNear(camera.WorldToViewport(place), {123 / 800.0f, 321 / 400.0f, 9});

    // Another shape of screen must count at once, without touching the camera.
    Screen::Set({400, 800});
    ExpectNear(camera.WorldToScreen(camera.ScreenToWorld({123, 321, 9})), {123, 321, 9});
}

TEST_F(CameraTest, TheFrustumIsThePicture)
{
    camera.Owner().SetPosition({0, 1, 0});
    const Frustum frustum = camera.GetFrustum();
    for (const Vector3 pixel : {Vector3{1, 1, 1}, Vector3{799, 399, 399}}) {
        EXPECT_TRUE(frustum.Contains(camera.ScreenToWorld(pixel)));
        // Two pixels outwards lead from 1 to -1 and from 799 to 801, just over the edges at 0 and
        // 800. The depth stays the same, so a side plane must be what excludes them.
        EXPECT_FALSE(frustum.Contains(camera.ScreenToWorld(pixel + Vector3{pixel.x < 400 ? -2.0f : 2.0f, 0, 0})));
    }
    // In the middle of the picture, so that nothing but the depth can exclude these two.
    EXPECT_FALSE(frustum.Contains(camera.ScreenToWorld({400, 200, camera.nearPlane / 2})));
    EXPECT_FALSE(frustum.Contains(camera.ScreenToWorld({400, 200, camera.farPlane * 2})));
}

TEST_F(CameraTest, TheCameraThatWasSwitchedOnLastDrawsTheScreen)
{
    EXPECT_EQ(Camera::Main(), &camera);
    SceneObject& cutscene = SceneObject::Create("cutscene");
    Camera& second = cutscene.AddComponent<Camera>();
    EXPECT_EQ(Camera::Main(), &second);
    cutscene.SetActive(false);
    // The first was never switched off, so it takes over again.
    EXPECT_EQ(Camera::Main(), &camera);
    camera.Owner().DestroyNow();
    EXPECT_EQ(Camera::Main(), nullptr);
}

}
