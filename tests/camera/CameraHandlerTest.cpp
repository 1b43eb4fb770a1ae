/*
 * Adds and removes camera presets and checks which one the camera settles on: the highest priority
 * wins, whatever the order of the calls.
 */
#include "camera/CameraHandler.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(CameraHandler, FollowsTheMostImportantPreset)
{
    Game game;
    CameraHandler& handler = CameraHandler::GetInstance();
    for (const auto& component : handler.Owner().GetComponents()) component->SetEnabled(false); // its own presets
    // The offset repeats the field of view, so that seen() can tell whether both come from the
    // same preset.
    const auto makePreset = [](float fov, int priority) {
        CameraTransformFollowerPresetData preset;
        preset.positionOffset = {0, fov, 0};
        preset.fov = fov;
        preset.priority = priority;
        return preset;
    };
    const auto far = makePreset(50, 5), near = makePreset(20, 10), nearer = makePreset(10, 1);
    const auto seen = [&] {
        game.Run(0.6);
        EXPECT_EQ(handler.mainCameraFollower->positionOffset.y, handler.mainCamera->fieldOfView);
        return handler.mainCamera->fieldOfView;
    };
    handler.AddPreset(near);
    handler.AddPreset(far);
    EXPECT_EQ(seen(), 20);
    handler.RemovePreset(near);
    EXPECT_EQ(seen(), 50);
    handler.AddPreset(nearer);
    EXPECT_EQ(seen(), 50);
    // This one was removed before, so a second removal must do no harm.
    handler.RemovePreset(near);
    handler.RemovePreset(nearer);
    handler.RemovePreset(far);
    EXPECT_EQ(seen(), 50) << "the last one stays";
}
