/*
 * Plays the game through its settings window and checks that what is chosen there reaches
 * PictureQuality and outlasts a restart. OpenSwitch walks the menus by taps and hands back a
 * switch, while Store swaps the saved text at the next save, so that the Restart or Launch after
 * it reads that text. One test needs no game and gives a text straight to GameSettingsData.
 */
#include "config/settings/GameSettingsSO.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/render/PictureQuality.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {

Toggle& OpenSwitch(Game& game, const std::string& row)
{
    game.Run(1);
    Tap("Menu");
    game.Run(0.4);
    Tap("Open Settings");
    game.Run(0.7);
    return RequireShown<Element>(row).Owner().RequireInChildren<Toggle>();
}

/// At the next save, in place of what the game would write.
void Store(Game& game, const std::string& text)
{
    // The text is captured by value, because the callback runs at a later save, when the caller's
    // string is gone.
    SaveServicePrefs::onSaveCallback.Add(game.engine.get(),
                                         [text] { SaveServicePrefs::SetString("game_settings_data", text); });
}

}

TEST(GameSettings, SavingPowerOutlastsARestart)
{
    Game game;
    Tap(OpenSwitch(game, "Power"));
    game.Restart();
    EXPECT_EQ(PictureQuality::Get().mostFrames, 30);
    EXPECT_FLOAT_EQ(PictureQuality::Get().resolution, 0.7f);
    EXPECT_TRUE(OpenSwitch(game, "Power").IsOn());
    EXPECT_TRUE(
        SaveServicePrefs::GetString("game_settings_data")
            .starts_with(
                R"({"GameSettings":[{"$type":"Core.Features.GameSettings.ShadowsEnabledSetting, GameSettings","Level":1},)"));

    Store(game, R"({"GameSettings":[{"$type")");
    game.Restart();
    EXPECT_EQ(PictureQuality::Get().mostFrames, 60);
    EXPECT_EQ(PictureQuality::Get().resolution, 1);
}

TEST(GameSettings, OneThatIsNewerThanTheSaveWorks)
{
    Game game;
    // This save knows only the frame limit: level 0 gives 30 frames. The shadows are missing from
    // it, yet their switch must be there and work.
    Store(game, R"({"GameSettings":[{"$type":"Core.Features.GameSettings.FPSLimitSetting, GameSettings","Level":0}]})");
    game.Restart();
    EXPECT_EQ(PictureQuality::Get().mostFrames, 30);
    Tap(OpenSwitch(game, "Shadows"));
    EXPECT_EQ(PictureQuality::Get().shadows, ShadowQuality::None);
}

TEST(GameSettings, ASaveMakesNothingButSettings)
{
    // Camera is no setting, so of the two entries one is left, DPIScale with its level 3.
    const auto data = GameSettingsData::Read(R"({"GameSettings":[
        {"$type":"Core.Features.GameSettings.Camera, GameSettings","Level":0},
        {"$type":"Core.Features.GameSettings.DPIScale, GameSettings","Level":3}]})");
    ASSERT_EQ(data->GameSettings.size(), 1u);
    EXPECT_EQ(data->GameSettings[0]->Level, 3);
}

TEST(GameSettings, LittleMemoryAndHeatLowerThePicture)
{
    Game game;
    Store(game, "");
    game.Launch();
    // Set after the launch but before World_2 is active, so that the game meets the small memory
    // on its way there.
    Device::Get().graphicsMemory = 1024;
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    EXPECT_EQ(PictureQuality::Get().shadows, ShadowQuality::None);
    EXPECT_EQ(PictureQuality::Get().firstMipmap, 2);

    Device::Get().onThermalState(AndroidThermalState::Severe);
    EXPECT_EQ(PictureQuality::Get().resolution, 1) << "not in the first five seconds";
    Scenes::Load("World_2");
    game.Run(5);
    Device::Get().onThermalState(AndroidThermalState::Severe);
    EXPECT_FLOAT_EQ(PictureQuality::Get().resolution, 0.9f);
}
