/*
 * Runs the whole game to check how a scene starts, how the touch stick shows and how the settings
 * window behaves. The tests act as a player would, with taps, touches and keys, and let game time
 * run between a step and its check, because screens and fades need it. Some restart the game to
 * see that a choice was saved. What must outlast a restart is looked up anew, not held by pointer.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/platform/Browser.hpp"
#include "engine/time/Time.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "save/user/UserSession.hpp"
#include "sdk/Haptics.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Game.hpp"
#include "support/Reports.hpp"
#include "support/SystemVariable.hpp"
#include "ui/UIInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UISettings.hpp"
#include "world/AppInit.hpp"
#include <gtest/gtest.h>

/// What covers the screen: 1 = all black.
static float Blackness() { return Scenes::RequireObject("Black").Require<Image>().GetAlpha(); }

TEST(SceneStart, ClearsTheScreenAndTellsOnceThatTheGameHasBegun)
{
    Game game;
    game.Launch();
    int started = 0;
    // Added before World_2 is active, so the first start is counted as well.
    AppInit::OnAppStarted.Add(game.engine.get(), [&] { ++started; });
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    game.Run(0.02);
    EXPECT_TRUE(User::GetInput().IsOn());
    EXPECT_EQ(User::GetSession().sessionState, SessionStates::running);
    // Input is on while the screen is still covered: it is all black 0.46 after the scene became
    // active and clear at 0.72.
    game.Run(0.44);
    EXPECT_EQ(Blackness(), 1);
    game.Run(0.26);
    EXPECT_EQ(Blackness(), 0);
    EXPECT_TRUE(LocalSdk::Get().HasBanner());

    // It repeats without end, so it can stop only because the new scene clears it away.
    const Tween tween = Tween::Value(*game.engine, 0, 1, 1, [](float) {}).Repeat();
    // Hidden by hand so that a banner shown again by the second start would be noticed below.
    LocalSdk::Get().HideBanner();
    User::GetSession().PauseGame();
    EXPECT_EQ(Time::Scale(), 0);
    Scenes::Load("World_2");
    game.Run(0.02);
    // Loading a scene lifts the pause, else the new one would stand still at time scale 0.
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(tween.IsRunning());
    game.Run(0.4);
    EXPECT_EQ(Blackness(), 1);
    game.Run(0.4);
    EXPECT_EQ(Blackness(), 0);
    EXPECT_TRUE(User::GetInput().IsOn());
    EXPECT_FALSE(LocalSdk::Get().HasBanner());
    // Two scene starts, but one start of the app, both for listeners and in the reports.
    EXPECT_EQ(started, 1);
    EXPECT_EQ(CountReported("application_loaded"), 1);
}

TEST(SceneStart, TheStickShowsUnderTheFinger)
{
    Game game;
    game.Run(1);
    EXPECT_EQ(Shown<Element>("Knob"), nullptr);
    game.HoldStick({});
    // The finger first rests where it came down, so that place is fixed before the stick is
    // pushed.
    game.Run(0.04);
    game.HoldStick({1, 0});
    game.Run(0.4);
    const Element* const knob = Shown<Element>("Knob");
    ASSERT_NE(knob, nullptr);
    const Vector2 finger = Input::Touches().front().start;
    EXPECT_LT(Distance(PixelOf(RequireShown<Element>("Ring")), finger), 1) << "where it came down";
    // A full push to the right moves the knob 50 from its middle, while the ring stays under the
    // first touch.
    EXPECT_LT(Distance(knob->GetAnchoredPosition(), {50, 0}), 0.1f);
    game.ReleaseStick();
    game.Run(0.4);
    EXPECT_EQ(Shown<Element>("Knob"), nullptr);

    UIManager::GetModule<UIInput>()->SetDisableJoystick(true);
    // The same kind of push as before, so the missing knob is due to the switch alone.
    game.HoldStick({0, 1});
    game.Run(0.4);
    EXPECT_EQ(Shown<Element>("Knob"), nullptr);
}

TEST(SettingsWindow, KeepsWhatThePlayerHasChosen)
{
    // Asks for the mixer at each call, so it can be used again after the restart.
    const auto loudness = [](const char* parameter) {
        return Assets::Require<AudioMixer>("Mixer").GetFloat(parameter);
    };
    Game game;
    game.Run(1);
    std::string opened;
    Browser::onOpen.Add(game.engine.get(), [&](const std::string& address) { opened = address; });
    // The listener does nothing, but it is there to receive pulses. The desktop test adds none and
    // sets no privacy address, and there neither row is shown.
    Haptics::onPulse.Add(game.engine.get(), [](Haptics::Strength) {});
    LocalSdk::Get().config.Set("privacy_policy_url", "https://valley.example/privacy");
    Tap("Menu");
    game.Run(0.4);
    Tap("Open Settings");
    game.Run(0.7);
    EXPECT_NE(Shown<Element>(GameFile::Get().version + " (local)"), nullptr);
    for (const char* row : {"Panel/Music/Switch", "Panel/Vibration/Switch"}) {
        Toggle& toggle = UIManager::GetModule<UISettings>()->Owner().RequireChild(row).Require<Toggle>();
        EXPECT_TRUE(toggle.IsOn());
        Tap(toggle, 2);
        EXPECT_FALSE(toggle.IsOn());
    }
    // Music is muted at -80, and the sounds keep their 0, so the two are switched apart from each
    // other.
    EXPECT_EQ(loudness("music volume"), -80);
    EXPECT_EQ(loudness("sfx volume"), 0);
    Tap("Privacy");
    EXPECT_EQ(opened, "https://valley.example/privacy");
    Tap("Close");
    game.Run(0.3);
    EXPECT_EQ(Shown<Element>("Settings"), nullptr);

    // Both choices must now come from the save, as nothing is tapped again.
    game.Restart();
    game.Run(0.1);
    EXPECT_EQ(loudness("music volume"), -80);
    EXPECT_FALSE(Haptics::IsOn());
}

TEST(SettingsWindow, SpeaksThePlayersLanguage)
{
    // Set before the game is made, which picks its language as it starts.
    const SystemVariable languages("LANGUAGE", "uk:ru:en"); // the first of them that the game speaks
    Game game;
    game.Run(1);
    Tap("Menu");
    game.Run(0.4);
    Tap("Open Settings");
    game.Run(0.7);
    // Russian, the second in the list, as Ukrainian is passed over.
    EXPECT_NE(Shown<Element>("Настройки"), nullptr);
    LocalizationConfig::SetLanguage(MoravixLanguage::English);
    // No time has run since the change, so the open window must swap its texts at once.
    EXPECT_NE(Shown<Element>("Music"), nullptr);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(SettingsWindow, OnADesktopItComesAndGoesByEscapeAndOffersNothingDead)
{
    Game game;
    game.Run(1);
    Keyboard& keyboard = game.engine->Shared<Keyboard>();
    // Gives how far the player got while the key was held and for as long after it. It also checks
    // that keys never bring up the touch stick's ring.
    const auto hold = [&](Key key) {
        const Vector3 before = PlayerRoot::Find()->GetPosition();
        keyboard.Press(key);
        game.Run(0.5);
        EXPECT_EQ(Shown<Element>("Ring"), nullptr);
        keyboard.Release(key);
        game.Run(0.5);
        return Distance(before, PlayerRoot::Find()->GetPosition());
    };
    hold(Key::Escape);
    Tap("Open Settings");
    game.Run(0.7);
    ASSERT_NE(Shown<Element>("Music"), nullptr);
    for (const char* dead : {"Vibration", "Chat", "Privacy", "Consent"})
        EXPECT_EQ(Shown<Element>(dead), nullptr) << dead;
    // With the window open the key must not move the player; after Escape the same key takes him
    // more than 1 away.
    EXPECT_LT(hold(Key::W), 0.01f);
    hold(Key::Escape);
    EXPECT_EQ(Shown<Element>("Music"), nullptr);
    EXPECT_GT(hold(Key::W), 1);
}

/// Those of new rows, too: one whose kind of setting is misspelt does nothing.
TEST(SettingsWindow, EachSwitchIsAsHeLeftItAfterARestart)
{
    Game game;
    // Used before and after the restart, so both times the switches come by the same route and in
    // the same order. Hidden rows are left out, since they can't be tapped.
    const auto openSwitches = [&] {
        game.Run(1);
        Tap("Menu");
        game.Run(0.4);
        Tap("Open Settings");
        game.Run(0.7);
        return UIManager::GetModule<UISettings>()->Owner().GetComponentsInChildren<Toggle>(
            SceneObject::Search::ActiveOnly);
    };
    std::vector<bool> left;
    for (Toggle* toggle : openSwitches()) {
        Tap(*toggle);
        // Keeps the state and not the toggle, which does not survive the restart. Each was just
        // tapped, so a row that is not saved would come back as it was before the tap.
        left.push_back(toggle->IsOn());
    }
    game.Restart();
    // Matched by position: the third switch now is compared with the third one then. at() throws
    // if there are more switches than before.
    for (int number = 0; const Toggle* toggle : openSwitches())
        EXPECT_EQ(toggle->IsOn(), left.at(number++)) << toggle->DebugName();
}
