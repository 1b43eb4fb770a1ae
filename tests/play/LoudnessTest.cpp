/*
 * Measures how loud the game is by mixing its output into memory. The fixture starts the game,
 * loads the clips and lets the music come in; Listen then advances game and mix together and
 * returns peak and decibels. The tests mute some volumes, cause one sound and compare the result
 * with a limit or with the music measured before.
 */
#include "engine/audio/Audio.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/time/Jobs.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "sounds/AudioHandler.hpp"
#include "support/Newcomer.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"
#include <gtest/gtest.h>

namespace {

/// The valley, mixed into memory in place of a sound card.
struct Loudness : testing::Test {
    struct Heard {
        float peak = 0;              ///< of one sample; 1 is all that the output holds
        float loudest = 0, mean = 0; ///< decibels: of its loudest tenth of a second, and of all
    };

    Game game;

    Loudness()
    {
        game.Start();
        Audio::Get().MakeMixdown();
        // Asks for the samples of all clips and waits for the jobs, so that no later measurement
        // depends on how fast a clip loads.
        for (AudioClip* clip : Assets::FindAll<AudioClip>()) clip->GetSamples();
        Jobs::WaitForAll();
        Listen(6); // the music fades in
    }

    // At -80 decibels an amplitude is multiplied by 0.0001.
    static void Mute(std::string_view volume) { Assets::Require<AudioMixer>("Mixer").SetFloat(volume, -80); }

    Heard Listen(int seconds)
    {
        constexpr int partsOfSecond = 10;
        // Holds as much sound as one frame lasts, a tenth of a second, so game and mix stay in
        // step.
        std::vector<Stereo> part(Mixdown::rate / partsOfSecond);
        float peak = 0, most = 0, sum = 0;
        for (int i = 0; i < seconds * partsOfSecond; ++i) {
            game.RunFrame(1.0 / partsOfSecond);
            Audio::Get().GetMixdown()->Mix(part);
            float power = 0;
            for (const auto [left, right] : part) {
                peak = std::max({peak, std::abs(left), std::abs(right)});
                // Adds up to the mean square of both channels. If each sample is 0.1, the power is
                // 0.01 and the result -20 decibels.
                power += (left * left + right * right) / float(2 * part.size());
            }
            most = std::max(most, power);
            sum += power;
        }
        // Powers are averaged before the logarithm is taken. Complete silence gives minus
        // infinity, which fails each test for "louder than". `seconds` must be at least 1, or the
        // mean is zero divided by zero.
        return {peak, 10 * std::log10(most), 10 * std::log10(sum / float(seconds * partsOfSecond))};
    }

    // The place is fixed and not derived from his, so it fits as long as he has not walked since
    // the start. Nodes that are added one after another stand in the same spot.
    ExtractableResource& PutBesidePlayer(const std::string& node)
    {
        SceneObject& object = game.Add(R"({ "template": ")" + node + R"(", "position": [0, 0, -29] })");
        game.RunFrame();
        return object.Require<ExtractableResource>();
    }
};

TEST_F(Loudness, BlowsStandClearOfTheMusicAndItNeverBreaksOff)
{
    for (const char* voices : {"First Ring Sounds", "Second Ring Sounds", "Green Valley Sounds"})
        Scenes::RequireObject(voices, Scenes::Search::All).SetActive(true);
    Listen(6);
    // Taken with the ambient voices on, and kept as the measure for everything below.
    const Heard music = Listen(20);
    Mute("ambient volume");
    constexpr int roundOfTheTune = 192;
    // Each second is judged alone, as a gap would vanish in a longer mean. With a mean of -30, no
    // second may fall to -40.
    for (int second = 0; second < roundOfTheTune; ++second) ASSERT_GT(Listen(1).mean, music.mean - 10) << second;
    Mute("music volume");
    // Lets the music go, so that the blows are measured by themselves.
    Listen(1);
    for (const char* node : {"Tree", "Rubble", "Wood Chest"}) {
        PutBesidePlayer(node).Extract(0.1f, Newcomer::Position());
        EXPECT_GT(Listen(2).loudest, music.mean + 6) << node;
    }
}

TEST_F(Loudness, ThreeHeapsThatBreakInOneSwingDoNotClip)
{
    constexpr float oneDecibelBelowFull = 0.89f;
    // All three are created before the first is struck, and no frame runs between the blows, so
    // they break together.
    for (auto* heap : {&PutBesidePlayer("Rubble"), &PutBesidePlayer("Rubble"), &PutBesidePlayer("Rubble")})
        heap->Extract(heap->TotalHealth(), Newcomer::Position());
    EXPECT_LT(Listen(3).peak, oneDecibelBelowFull);
}

TEST_F(Loudness, AButtonWithoutASoundOfItsOwnClicks)
{
    Button& button = game.Add(R"({ "template": "Button" })").Require<Button>();
    for (const char* volume : {"music volume", "ambient volume", "sfx volume"}) Mute(volume);
    Listen(3);
    // Makes sure that it is quiet beforehand; otherwise the last check could pass without any
    // click.
    ASSERT_LT(Listen(1).peak, 0.01f);
    button.OnClick();
    EXPECT_GT(Listen(1).peak, 0.1f);
}

TEST_F(Loudness, WhoHasSwitchedSoundsOffHearsNeitherBlowsNorButtons)
{
    AudioHandler::SetMusicOn(false);
    AudioHandler::SetSoundsOn(false);
    Listen(1);
    ExtractableResource& heap = PutBesidePlayer("Rubble");
    // Takes all its health at once, so breaking is covered as well as the blow.
    heap.Extract(heap.TotalHealth(), Newcomer::Position());
    EXPECT_LT(Listen(1).peak, 0.001f) << "blows";
    game.Add(R"({ "template": "Button" })").Require<Button>().OnClick();
    EXPECT_LT(Listen(1).peak, 0.001f) << "buttons";
}

TEST_F(Loudness, HisHouseIsHeardWhileItsWallsLand)
{
    for (const char* volume : {"music volume", "ambient volume"}) Mute(volume);
    SceneObject& house = Scenes::RequireObject("Player House", Scenes::Search::All);
    house.SetActive(true);
    game.Run(0.3);
    // The list is in order of purchase; "Levels" stands twice because two levels are bought from
    // the same panel.
    for (const auto& [panel, loudest] : {std::pair{"Panel", -20}, {"Levels", -30}, {"Levels", -30}}) {
        auto& sale = house.RequireChild(panel).Require<UpgradePanel>();
        sale.DebugBuy();
        sale.Up_Timer()->processTimer().FullSkip();
        game.Run(1.1); // the camera is there, and the purchase has died away
        EXPECT_GT(Listen(2).loudest, loudest) << panel;
        // Time for the sounds of this purchase to end before the next is measured.
        game.Run(8);
    }
}

}
