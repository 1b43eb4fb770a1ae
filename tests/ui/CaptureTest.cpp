/*
 * Takes pictures through a camera in a headless window, first as a bare texture, then as numbered
 * files in the game's data folder.
 */
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Renderer.hpp"
#include "support/Game.hpp"
#include "ui/capture/RealtimeCapture.hpp"
#include <gtest/gtest.h>

TEST(Capture, TakesTheFirstFreeNumber)
{
    Game game;
    const Window window(Window::Kind::Headless, "Capture", {64, 64});
    const Renderer renderer;
    const auto photo = RealtimeCapture::CaptureTexture(*Camera::Main(), 20, 30);
    ASSERT_EQ(photo->pixels.size(), 20u * 30 * 3);
    // One flat colour would have no spread at all.
    EXPECT_GT(std::ranges::max(photo->pixels) - std::ranges::min(photo->pixels), 60);

    auto& capture =
        game.Add(R"({ "components": [ { "RealtimeCapture": { "_size": [16, 16] } } ] })").Require<RealtimeCapture>();
    capture.Capture();
    capture.Capture();
    // With 1 gone and 2 left, the third capture has to fill the gap instead of going on to 3.
    EXPECT_TRUE(remove(game.data / "screenshot1.png"));
    capture.Capture();
    EXPECT_TRUE(exists(game.data / "screenshot1.png") && exists(game.data / "screenshot2.png"));
    EXPECT_FALSE(exists(game.data / "screenshot3.png"));
}
