/*
 * Takes the on-screen timers through one session, a restart and a second session. Both sessions
 * build the same three timers with one lambda, so any difference in the second comes from the
 * saved text and the clock. Those two are changed before the second manager starts, because it
 * takes up its timers then.
 */
#include "engine/data/Preferences.hpp"
#include "spare/OverTheValley.hpp"
#include "spare/ui/counters/UICounterManager.hpp"
#include <gtest/gtest.h>

using Counters = OverTheValley;

TEST_F(Counters, TimersRunDownAndOnlyThoseWithATimestampGoOnWhileTheGameIsClosed)
{
    const auto start = [&]() -> UICounterManager& {
        auto& made = Put(game.Add(R"({ "template": "Timer Counters", "set": { "UICounterManager": { "timersData": [
            { "timerName": "Boost", "timerIcon": "Pickaxe", "timeTotal": 3726 },
            { "timerName": "Chest", "timerIcon": "Wood Chest", "timerCountType": "timestamp", "timeTotal": 600 },
            { "timerName": "Trees", "timerIcon": "Tree", "timerCountType": "manual", "timeTotal": 3 } ] } } })"))
                         .Require<UICounterManager>();
        made.InitializeTimer();
        return made;
    };
    UICounterManager& first = start();
    // The second Boost and the unknown name add no row, hence three children below. Boost goes
    // from 3726 to 3725 seconds, which is 1 h 2 min 5 s.
    for (const char* name : {"Boost", "Boost", "Chest", "Unknown"}) first.RunTimer(name);
    first.RunTimer("Trees", 0);
    first.ManualCountTimer(-2, 2);
    game.Run(0.5);
    EXPECT_TRUE(Reads("02:05") && Reads("09:59") && Reads("LVL 2/3"));
    EXPECT_EQ(first.Owner().GetChildren().size(), 3u);
    first.ManualCountTimer(-1, 2);
    EXPECT_FALSE(Reads("Trees"));

    game.Restart();
    game.engine->clock.utc += 700;
    // Broken records in front of the good ones must not keep those from being read.
    Preferences::SetText("UICounters", "+/Trees+x+1/Trees+1/" + Preferences::GetText("UICounters"));
    UICounterManager& second = start();
    int ends = 0;
    // Chest had 599 seconds left and 700 have passed, so it ends in the first frame, while Boost
    // goes on from 3725.
    second.timersData[1].onTimerComplete.Add(&second, [&] { ++ends; });
    EXPECT_EQ(second.timersData[0].timeEstimated, 3725);
    game.RunFrame();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(second.Owner().GetChildren().size(), 1u);
}
