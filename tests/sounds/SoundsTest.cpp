/*
 * Plays sounds through a running game and reads the outcome from the mixer's parameters, from
 * audio sources or from the log. Each test starts its own Game and moves time on with Run, so a
 * check on a fade has to wait until the fade is over or deliberately cut into it. The managers are
 * reached through their static access, and the settings made through one of them must show in the
 * same mixer that the others write to.
 */
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Assets.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"
#include "sounds/AudioHandler.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

static float Now(const char* parameter) { return Assets::Require<AudioMixer>("Mixer").GetFloat(parameter); }

TEST(Sounds, WhatThePlayerHasSwitchedOffStaysSilent)
{
    Game game;
    AudioManager& manager = *AudioManager::Instance();
    manager.SetMusicVolumeLow();
    manager.SetSFXLowVolume();
    // The check below is for exactly -10, so the run must outlast the fade; a value read halfway
    // would lie somewhere in between.
    game.Run(1.1);
    EXPECT_EQ(Now("music volume"), -10);
    manager.SetMusicDefaultVolume();
    // Half a second leaves the fade back to the default still under way, so switching the music
    // off has to end it as well as set -80.
    game.Run(0.5);
    AudioHandler::SetMusicOn(false);
    game.Run(2);
    EXPECT_EQ(Now("music volume"), -80) << "the fade does not go on";
    // A request for low music would mean -10, which is louder than -80, so it must not get past
    // the switch.
    manager.SetMusicVolumeLow();
    game.Run(1.1);
    EXPECT_EQ(Now("music volume"), -80);

    AudioHandler::SetSoundsOn(false);
    manager.SetDefaultSFXVolume();
    manager.SetAmbianceDefaultVolume();
    game.Run(2.1);
    EXPECT_EQ(Now("sfx volume"), -80);
    EXPECT_EQ(Now("ambient volume"), -80);
}

TEST(Sounds, ComeBackWithTheNextScene)
{
    Game game;
    game.Run(4);
    AudioManager& manager = *AudioManager::Instance();
    manager.SetMasterVolumeLow();
    // The second fade starts while the first is still running. If both went on, the older one
    // could pull the value back towards -80.
    game.Run(0.5);
    manager.SetDefaultMasterVolume();
    game.Run(2.5);
    EXPECT_EQ(Now("master volume"), 0) << "the newer fade counts";

    manager.SetMusicFilter();
    manager.SetMasterVolumeLow();
    game.Run(2.1);
    EXPECT_EQ(Now("MusicLowpass"), 1000);
    EXPECT_EQ(Now("master volume"), -80);
    Scenes::Load("World_2");
    game.Run(3.2);
    EXPECT_EQ(AudioManager::Instance(), &manager);
    EXPECT_EQ(Now("master volume"), 0);
    EXPECT_EQ(Now("MusicLowpass"), 22000);
    EXPECT_EQ(Now("MusicHighPass"), 10);
}

TEST(Sounds, APauseHoldsOnlyWhatPlays)
{
    Game game;
    game.Run(0.1);
    AudioHandler::LoadMusic("home");
    const AudioHandler& handler = AudioHandler::GetInstance();
    const auto& music = handler.Owner().RequireChild("Music").Require<AudioSource>();
    auto& loop = *AudioHandler::PlayClipLoop("UI_shop_select_slot", 0)->channelSource;
    // Stopped by hand before the pause, so resuming must restart the music but leave this source
    // silent.
    loop.Stop();
    EXPECT_TRUE(music.IsPlaying());
    User::GetSession().PauseGame();
    EXPECT_FALSE(music.IsPlaying());
    User::GetSession().ResumeGame();
    EXPECT_TRUE(music.IsPlaying());
    EXPECT_FALSE(loop.IsPlaying());

    Assets::Require<AudioDatabase>("AudioDatabase").music["ranch"] = &Assets::Require<AudioClip>("Ranch Music");
    game.Run(1);
    User::GetSession().PauseGame();
    // This piece starts during the pause. Resuming half a second later must neither rewind nor
    // halt it, hence a position near 0.5.
    AudioHandler::LoadMusic("ranch");
    game.Run(0.5);
    User::GetSession().ResumeGame();
    EXPECT_NEAR(music.GetTime(), 0.5, 0.1) << "what has begun meanwhile goes on";
    AudioHandler::PauseMusic();
    game.Run(1);
    AudioHandler::ContinueMusic();
    EXPECT_NEAR(music.GetTime(), 0.5, 0.1) << "it was only paused";
    // Unlike the pause before, a different piece is loaded here, so the kept position of about 0.5
    // must be dropped.
    AudioHandler::PauseMusic();
    AudioHandler::LoadMusic("home");
    EXPECT_EQ(music.GetTime(), 0) << "another piece begins";
}

/// Sounds that have an object of their own.
static int CountObjects(std::string_view name)
{
    int count = 0;
    for (AudioSource* source : Scenes::FindComponents<AudioSource>()) count += source->Owner().name == name;
    return count;
}

TEST(Sounds, SpecialOnesSoundOneAtATime)
{
    Game game;
    game.Run(0.1);
    UISounds& sounds = UISounds::Instance();
    // Both calls fall in the same frame; the second must not create another object while the first
    // one exists.
    for (int i = 0; i < 2; ++i) sounds.PlayProgressComplete();
    EXPECT_EQ(CountObjects("ProgressCompleteTempAudio"), 1);
    game.Run(2.6);
    EXPECT_EQ(CountObjects("ProgressCompleteTempAudio"), 0);
    sounds.PlayProgressComplete();
    EXPECT_EQ(CountObjects("ProgressCompleteTempAudio"), 1);

    float delay = 0;
    sounds.OnBikeSoundPlayed.Add(&sounds, [&](float seconds) { delay = seconds; });
    sounds.PlayBikeEnterCutsceneSound();
    sounds.PlayBulldozerMove(5, {});
    EXPECT_EQ(delay, 4);
    EXPECT_EQ(game.CountLogged("Unsupported Bulldozer move level: 5"), 1);

    sounds.Owner().DestroyNow();
    // The instance is fetched again because the reference above belongs to the object just
    // destroyed. The new one has no clips assigned and must log that instead of failing.
    UISounds::Instance().PlayBuySound();
    EXPECT_EQ(game.CountLogged("BuySound is not assigned to UISounds script."), 1) << "a scene without sounds";
}
