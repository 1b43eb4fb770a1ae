/*
 * Checks how work on other threads hands back its result, error or cancellation, to a routine that
 * awaits it or to a caller that blocks in Wait. A routine hears of it within an engine frame, so
 * the tests let the work end first and then run one frame.
 */
#include "engine/time/Jobs.hpp"
#include "engine/Engine.hpp"
#include <future>
#include <gtest/gtest.h>

namespace {

struct JobsTest : testing::Test {
    Engine engine;
    std::string heard;

    /// Runs until the jobs are done, and the frame in which they arrive.
    void Arrive()
    {
        Jobs::WaitForAll();
        // The work is over here, yet the routine must not have gone on: results arrive in a frame,
        // not when the work ends.
        EXPECT_EQ(heard, "");
        engine.RunFrame(0.02);
    }
};

// The job is taken by value, so the coroutine keeps it while suspended; the string behind the
// pointer must outlive the routine.
Routine Listen(Job<std::string> job, std::string* heard)
{
    try {
        *heard += co_await job.Result();
    } catch (const std::exception& error) {
        *heard += error.what();
    }
}

TEST_F(JobsTest, AResultOrAnErrorArrivesInTheNextFrame)
{
    StartRoutine(engine, Listen(Jobs::Start([] { return std::string("done "); }), &heard));
    Arrive();
    EXPECT_EQ(std::exchange(heard, {}), "done ");

    StartRoutine(engine, Listen(Jobs::Start([]() -> std::string { throw std::runtime_error("failed "); }), &heard));
    Arrive();
    EXPECT_EQ(heard, "failed ");
}

TEST_F(JobsTest, WhoCannotGoOnWithoutTheResultWaitsForIt)
{
    EXPECT_EQ(Jobs::Start([] { return std::string("done"); }).Wait(), "done");
    EXPECT_THROW(Jobs::Start([] { throw std::runtime_error("failed"); }).Wait(), std::runtime_error);
    Cancellation early;
    early.Cancel();
    EXPECT_THROW(Jobs::Start([] {}, early).Wait(), Cancelled);

    std::promise<void> end;
    const auto lasts = [isOver = end.get_future().share()] {
        return isOver.wait_for(std::chrono::seconds(5)) == std::future_status::ready;
    };
    // One job more than the hardware has threads, each lasting until end is set. The short job
    // must still finish under Wait; if Wait hung on the long ones, their 5 s would run out and
    // they would give false.
    std::vector<Job<bool>> longWork; // for all other threads
    for (unsigned i = 0; i <= std::thread::hardware_concurrency(); ++i) longWork.push_back(Jobs::Start(lasts));
    EXPECT_EQ(Jobs::Start([] { return std::string("done"); }).Wait(), "done");
    end.set_value();
    for (const auto& work : longWork) EXPECT_TRUE(work.Wait()) << "nobody waits for other work";
}

TEST_F(JobsTest, CancelledWorkNeverGivesAResult)
{
    std::atomic<int> started = 0;
    std::atomic<bool> mayEnd = false;
    const auto work = [&] {
        ++started;
        while (!mayEnd) std::this_thread::yield();
        return std::string("done ");
    };
    Cancellation early, late;
    early.Cancel();
    StartRoutine(engine, Listen(Jobs::Start(work, early), &heard));
    engine.RunFrame(0.02);
    EXPECT_EQ(std::exchange(heard, {}), "Cancelled");

    // Waiting until the work has started makes this a cancellation in mid-run: the work reaches
    // its end, but its "done " is dropped.
    StartRoutine(engine, Listen(Jobs::Start(work, late), &heard));
    while (started == 0) std::this_thread::yield();
    late.Cancel();
    mayEnd = true;
    Arrive();
    EXPECT_EQ(heard, "Cancelled");
    // One start, from the second job; the one cancelled beforehand never ran.
    EXPECT_EQ(started, 1);
}

TEST_F(JobsTest, AParallelLoopDoesEachRoundOnce)
{
    for (const int count : {0, 1, 7, 10000}) {
        std::vector<int> rounds(count);
        // Each round writes its own element, so no lock is needed. A round done twice would leave
        // 2 * i, a skipped one 0.
        Jobs::ParallelFor(count, [&](int i) { rounds[i] += i; });
        for (int i = 0; i < count; ++i) ASSERT_EQ(rounds[i], i);
    }
    const auto fail = [](int i) {
        if (i == 5) throw std::runtime_error("round 5");
    };
    EXPECT_THROW(Jobs::ParallelFor(100, fail), std::runtime_error);
}

}
