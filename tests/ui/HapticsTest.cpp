/*
 * Counts the pulses that actions and buttons send to the device. The fixture records the strength
 * of each pulse, and the tests compare how many arrive in a known time with the configured beats
 * per minute. The last test changes a rate in the debug window and follows it through running
 * emitters, the save and a restart.
 */
#include "sdk/Haptics.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/data/Templates.hpp"
#include "player/Clearing.hpp"
#include "ui/UIElement.hpp"
#include "ui/UIManager.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include "ui/haptics/TapticConfig.hpp"

class HapticsTest : public Clearing {
protected:
    std::vector<Haptics::Strength> pulses;

    void SetUp() override
    {
        // Written before the scene is entered, so that it starts with these two presets. PourFire
        // is left out on purpose of a case below.
        WriteContent("assets/haptics.json", R"([ { "name": "Taptic Config", "TapticConfig": { "_presets": [
            { "type": "Default" }, { "type": "PourTree", "minBPM": 60, "maxBPM": 240 } ] } } ])");
        Enter(R"({ "name": "Button", "template": "Button",
                   "components": [ { "TapticOnButtonClick": { "_hapticType": "HeavyImpact" } } ] },
                 { "name": "Calm", "template": "Button",
                   "components": [ { "TapticOnButtonClick": { "_isSingle": false, "_byType": false, "_rangeBPM": [60, 60] } } ] })");
        Haptics::onPulse.Add(engine.get(), [this](Haptics::Strength strength) { pulses.push_back(strength); });
    }
    /// Of an action that lasts 3.5 s.
    int CountPulses(TapticBehaviour& emitter, float lerp)
    {
        pulses.clear();
        // 175 frames in 3.5 s are 0.02 s each. The emitter is asked in every frame and decides by
        // itself when a pulse is due.
        for (int frame = 0; frame < 175; ++frame, Run(1)) emitter.RunTaptic(lerp);
        return int(pulses.size());
    }
};

TEST_F(HapticsTest, AnActionPulsesAtTheRateOfItsIntensity)
{
    // At 60 beats a minute, 3.5 s hold three whole intervals. At 240 an interval is 0.25 s, or
    // 12.5 frames, so 13 pulses fit and not 14. An intensity of 7 gives no more than 1 does.
    const struct {
        TapticBehaviour emitter;
        float lerp;
        int pulses;
        const char* why;
    } cases[] = {
        {{TapticType::PourTree, HapticType::LightImpact, false, false}, 0, 3, "the slow rate"},
        {{TapticType::PourTree, HapticType::LightImpact, false, false}, 7, 13, "the fast one, from the first frame"},
        {{0, 240, HapticType::LightImpact, false, false}, 1, 13, "rates of its own"},
        {{TapticType::PourTree, HapticType::LightImpact, false, true}, 1, 1, "nobody moves its timer"},
        {{TapticType::PourTree, HapticType::Warning, false, false}, 1, 0, "no impact"},
        {{TapticType::PourFire, HapticType::LightImpact, true, false}, 1, 0, "no preset"},
    };
    // Copied, because running an emitter changes it and the table is constant.
    for (auto each : cases) EXPECT_EQ(CountPulses(each.emitter, each.lerp), each.pulses) << each.why;
    EXPECT_GT(CountLogged(info, "haptic = Warning, PourTree, lerp = 1, BPM = 240"), 0);
}

TEST_F(HapticsTest, AButtonPulsesOnceAFrameUnlessThePlayerHasSwitchedThatOff)
{
    Button& button = *Find<Button>("Button");
    // Two clicks within one frame give one pulse, and the click after switching off gives none.
    button.Click();
    button.Click();
    Run(1);
    Haptics::SetOn(false);
    button.Click();
    EXPECT_EQ(pulses, std::vector{Haptics::Strength::Heavy});
}

TEST_F(HapticsTest, AButtonThatIsNotSinglePulsesAtMostAtItsRate)
{
    // The presses come at 0, 0.3, 0.6 s and so on up to 2.4 s. At 60 beats a minute the one at 0.9
    // s is still too early.
    for (int press = 0; press < 9; ++press, Wait(0.3)) Find<Button>("Calm")->Click();
    EXPECT_EQ(pulses.size(), 3u) << "at 0, 1.2 and 2.4 s";
}

TEST_F(HapticsTest, WhatADeveloperTunesCountsAtOnceAndAfterARestart)
{
    TapticBehaviour emitter(TapticType::PourTree, HapticType::LightImpact, false, false);
    TapticBehaviour movedByItsOwner(TapticType::PourTree, HapticType::LightImpact, false, true);
    SceneObject& window = Templates::Require("Taptic Debug").Copy(&UIManager::GetInstance()->Owner());
    window.Require<UIElement>().Show();
    const auto fields = window.GetComponentsInChildren<TextField>(SceneObject::Search::All);
    ASSERT_EQ(fields.size(), 4u);
    // The last two fields are the slow and the fast rate of PourTree. The empty one is refused
    // with an error and leaves 240 in force.
    fields[2]->SetText("120");
    fields[3]->SetText("");
    window.RequireInChildren<Button>().Click();
    EXPECT_EQ(CountLogged(error, "Ошибка форматирования max PourTree"), 1);
    // Both emitters were made before the change, so the rate is not fixed at construction: 120 a
    // minute is 7 in 3.5 s.
    EXPECT_EQ(CountPulses(emitter, 0), 7);
    pulses.clear();
    for (int frame = 0; frame < 175; ++frame, Run(1)) {
        // Without this call the timer would stand still, and one pulse would be all.
        movedByItsOwner.UpdateTimer();
        movedByItsOwner.RunTaptic();
    }
    EXPECT_EQ(pulses.size(), 7u);

    Save();
    EXPECT_EQ(Saved("", "taptic_config_settings"),
              R"({"presets":[{"type":8,"minBPM":120,"maxBPM":240}],"areTuned":true})")
        << "only what he has changed";
    Start("Preload");
    Wait(3);
    EXPECT_EQ(TapticConfig::GetInstance()->GetMinBPM(TapticType::PourTree), 120);
}
