/*
 * Checks the time helpers against a clock and frames that the tests control: timestamps as text,
 * short timer texts, slow motion, and work that is done only now and then. The fixture writes down
 * each announced change of the time scale in tenths, so 0.2 is heard as "2 " and normal speed as
 * "10 ". Callbacks of a slow motion write into the same string, which makes their order visible.
 */
#include "engine/time/Time.hpp"
#include "engine/Engine.hpp"
#include "kernel/time/DetailedTime.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "sdk/Haptics.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

struct KernelTimeTest : testing::Test {
    Engine engine;
    TestLog log;
    std::string heard;
    KernelTimeTest()
    {
        TimeStaticService::onTimeScaleChanged.Add(
            &engine, [this](float scale) { heard += std::to_string(int(scale * 10)) + " "; });
    }
};

TEST_F(KernelTimeTest, MomentsAreStoredAsTexts)
{
    engine.clock.utc = 1790000000.123456;
    // The text has 15 significant digits: ten before the point leave five after it, so .123456 is
    // rounded to .12346.
    EXPECT_EQ(TimeStaticService::GetTimestampString(), "1790000000.12346");
    EXPECT_EQ(TimeStaticService::GetTimestampString(10), "1790000010.12346");
    // Spaces around the number, commas between its digits and an exponent are accepted when a
    // timestamp is read.
    EXPECT_FLOAT_EQ(TimeStaticService::SecondsPassedFromTimestamp(" 1,789,999,940.5e0 "), 59.623456f);
    EXPECT_FLOAT_EQ(TimeStaticService::SecondsLeftToReachTimestamp(1790000001), 0.876544f);
    EXPECT_EQ(log.Take(), "");
    // The same unreadable text gives -1 and a log line when seconds are asked for, but throws when
    // a date is. The last one is too large for a double.
    for (const char* text : {"", "soon", "12s", "1e999"}) {
        EXPECT_EQ(TimeStaticService::SecondsPassedFromTimestamp(text), -1) << text;
        EXPECT_EQ(log.Take(), "Convert timestamp не удалось|");
        EXPECT_THROW(TimeStaticService::GetDateFromTimestamp(text), std::invalid_argument);
    }
    // Dates count milliseconds, and 1001.5 is rounded up.
    EXPECT_EQ(TimeStaticService::GetDateFromTimestamp("1.0015").time_since_epoch().count(), 1002);
}

TEST_F(KernelTimeTest, TimersShowShortTexts)
{
    // Zero parts are dropped at the end but kept in the middle, as in 1h:0m:5s. 42.7 is cut to 42,
    // yet 59.9996 is near enough to count as a full minute. Whole days vanish: 90061 is a day and
    // 1h:1m:1s. For -65 only the seconds are shown.
    const std::pair<float, const char*> cases[] = {
        {0, "0s"},          {42.7f, "42s"},  {59.9996f, "1m"}, {125, "2m:5s"},      {3600, "1h"},
        {3605, "1h:0m:5s"}, {3660, "1h:1m"}, {86400, "0s"},    {90061, "1h:1m:1s"}, {-65, "-5s"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(TimeStaticService::FormatTime(seconds), text);
    EXPECT_THROW(TimeStaticService::FormatTime(NAN), std::out_of_range);

    const auto parts = TimeStaticService::FormatTimeSeparateDHMS(93784);
    EXPECT_EQ(parts.days + parts.hours + parts.minutes + parts.seconds, "1d2h3m4s");
    EXPECT_EQ(TimeStaticService::FormatTimeSeparateDHMS(60).seconds, "");
    EXPECT_EQ(TimeStaticService::FormatTimeSeparateDHMS(60, true).seconds, "0s");

    const DetailedTime time = DetailedTime::GetDetailedTime(3725);
    EXPECT_EQ(time.hour * 10000 + time.min * 100 + time.sec, 10205);
    EXPECT_EQ(time.Time(), 3725);
    // A negative part counts as nothing, which leaves 2 * 60 + 3.
    EXPECT_EQ((DetailedTime{-1, 2, 3}.Time()), 123);
}

TEST_F(KernelTimeTest, SlowMotionEndsBeforeTheSpeedChanges)
{
    TimeStaticService::PlaySlowmotion(0.2f, 1, Linear, [this] { heard += "done "; });
    EXPECT_EQ(Time::Scale(), 1);
    // Half of the one second has passed, so the scale is halfway from 0.2 back to 1.
    for (int i = 0; i < 5; ++i) engine.RunFrame(0.1);
    EXPECT_NEAR(Time::Scale(), 0.6f, 0.01f) << "in unscaled time";
    // Setting the scale ends the running slow motion, whose callback is called before the new
    // scale is announced.
    TimeStaticService::SetTimescale(1);
    EXPECT_EQ(heard, "2 done 10 ");
    EXPECT_FALSE(TimeStaticService::IsTimeScaleChanged());

    TimeStaticService::PlaySlowmotion(1, 1);
    TimeStaticService::PlaySlowmotion(0.5f, 1);
    EXPECT_TRUE(TimeStaticService::IsTimeScaleChanged()) << "although the first one has returned to normal speed";
    // Without a duration the scale changes at once, with no frame in between.
    TimeStaticService::PlaySlowmotion(0.2f, 0);
    EXPECT_EQ(Time::Scale(), 0.2f);
    EXPECT_TRUE(TimeStaticService::IsTimeScaleChanged());
}

TEST_F(KernelTimeTest, WorkCanBeThinnedOut)
{
    EXPECT_TRUE(TimeStaticService::RateLimiter(0)) << "frame 0";
    int tenth = 0, each = 0, ticks = 0, pulses = 0;
    Haptics::onPulse.Add(&engine, [&](Haptics::Strength) { ++pulses; });
    for (int i = 0; i < 30; ++i) {
        engine.RunFrame(0.1);
        tenth += TimeStaticService::RateLimiter(10);
        each += TimeStaticService::RateLimiter(-1);
        // A rate of 0 held on frame 0 only, whereas a negative one holds on each of these frames.
        EXPECT_FALSE(TimeStaticService::RateLimiter(0));
        TimeStaticService::ContinuousTick(0.09f, [&] { ++ticks; });
    }
    EXPECT_EQ(tenth, 3);
    EXPECT_EQ(each, 30);
    EXPECT_EQ(ticks, 6) << "every fifth call";
    // The ticks bring the pulses with them; nothing here asks for one.
    EXPECT_EQ(pulses, 6);
}

}
