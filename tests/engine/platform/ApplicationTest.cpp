/*
 * Checks that a jump of the clock is told as a loss and a return of focus, and that the process
 * survives writing its log to a pipe that nobody reads.
 */
#include "engine/platform/Application.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "support/NewFolder.hpp"
#include <cstdio>
#include <gtest/gtest.h>
#include <unistd.h>

TEST(Application, ANightThatTheComputerSleepsCountsAsIfHeHadTurnedAway)
{
    constexpr double evening = 1'700'000'000, morning = evening + 8 * 3600;
    using Told = std::vector<std::pair<bool, double>>;
    Engine engine;
    engine.clock.utc = evening;
    Told told;
    engine.onFocus.Add(&engine, [&](bool hasFocus) { told.emplace_back(hasFocus, engine.clock.utc); });

    // 59 s are too few for a sleep, and a step back is none at all.
    for (const double utc : {evening + 59, evening - 3600}) EXPECT_FALSE(NoticeSleep(engine, utc));
    EXPECT_EQ(told, Told{}) << "a slow frame, and a clock that was set back";
    EXPECT_TRUE(NoticeSleep(engine, morning));
    // The loss is told while the clock still shows the evening, the return with the new time.
    EXPECT_EQ(told, (Told{{false, evening}, {true, morning}}));

    engine.SetFocus(false);
    told.clear();
    // The sleep is noticed here too, but nobody is told until the focus really returns.
    EXPECT_TRUE(NoticeSleep(engine, morning + 3600));
    engine.SetFocus(true);
    EXPECT_EQ(told, (Told{{true, morning + 3600}})) << "he had turned away before";
}

TEST(Application, OutlivesThoseWhoReadItsLog)
{
    const std::filesystem::path data = NewFolder();
    RunApplication({.isHeadless = true, .frames = 1, .data = data});
    std::filesystem::remove_all(data);

    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const int errors = dup(STDERR_FILENO);
    dup2(ends[1], STDERR_FILENO);
    // With no reader left, a write raises SIGPIPE, which by default ends the process. Where that
    // is ignored, the write fails and marks the stream.
    close(ends[0]);
    Log::Warning("Nobody reads this");
    dup2(errors, STDERR_FILENO);
    EXPECT_TRUE(std::ferror(stderr));
}
