/*
 * Follows the start of the game from the loading scene to the world. The tests count frames of
 * fixed length to time the bar, the gate and the waiting services, then look at which scene opens
 * for a given save and which version is noted in it.
 */
#include "engine/canvas/controls/Slider.hpp"
#include "engine/data/GameFile.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/WaitQueue.hpp"
#include "save/scenes/AppVersion.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

/// Frames of 1/16 s until the loading scene has given way.
static int CountLoadingFrames(Game& game)
{
    LocalSdk::Get().config.Set("enable_cloud_save", 0); // it holds the gate for some frames
    int count = 0;
    // The limit of 1000 frames, 62.5 s, ends the loop if loading never does.
    for (; Scenes::GetActive() == "Preload" && count < 1000; ++count) game.RunFrame(1.0 / 16);
    return count;
}

TEST(Loading, FillsTheBarInOneSecondAndWaitsForTheGateAndTheServices)
{
    Game game;
    game.Launch();
    int steps = 0;
    RequireShown<Slider>("Bar").onValueChanged.Add(game.engine.get(), [&](float) { ++steps; });
    const int usual = CountLoadingFrames(game);
    // One second at 16 frames a second, with one step in each.
    EXPECT_EQ(steps, 16);
    EXPECT_EQ(Scenes::GetActive(), "World_2");

    game.Launch();
    MoravixSdk::Get().isInitialized = false;
    EXPECT_EQ(CountLoadingFrames(game), usual + 80) << "5 s of patience";

    game.Launch();
    const auto party = std::make_shared<WaitQueue::WaitHandler>();
    DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true).AddWaitHandler(party);
    // Needed here too, since the next ten seconds pass before the counting function sets it.
    LocalSdk::Get().config.Set("enable_cloud_save", 0);
    // Twice the patience shown for the gate, and a service in the queue still holds the scene.
    game.Run(10);
    EXPECT_EQ(Scenes::GetActive(), "Preload");
    party->IsReady = true;
    // The second of the bar, 16 frames, begins when the queue is ready, and one more frame
    // follows.
    EXPECT_EQ(CountLoadingFrames(game), 17);
}

TEST(Loading, OpensTheSceneInWhichThePlayerWasLast)
{
    const auto open = [](const std::string& saved) {
        Game game(R"({ "ExternalSaves": { "saveDatas": { "Load_Scene": ")" + saved + R"(" } } })");
        return Scenes::GetActive();
    };
    EXPECT_EQ(open("World_2"), "World_2");
    EXPECT_EQ(open("Nowhere"), "World_2");
    EXPECT_EQ(open("Preload"), "World_2") << "or the game would load for ever";
}

TEST(Loading, TheVersionThatSavedIsNoted)
{
    Game game;
    EXPECT_TRUE(AppVersion::first_version());
    EXPECT_EQ(AppVersion::app_version(), "null");
    game.Restart();
    EXPECT_FALSE(AppVersion::first_version());
    EXPECT_EQ(AppVersion::app_version(), GameFile::Get().version);
}
