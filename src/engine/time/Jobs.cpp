/*
 * Runs jobs on worker threads and hands their results back to the main thread. A job goes from
 * `_waiting` through `RunWaiting` to `_finished`, and `Deliver` then marks it done. One mutex
 * guards the queues, and one condition variable serves both idle workers and those who wait for
 * jobs to end. `ParallelFor` uses the same queue, but the caller works along.
 */
#include "engine/time/Jobs.hpp"
#include "engine/Engine.hpp"
#include <algorithm>

Jobs::Jobs()
{
    Engine::Get().onJobs.Add(this, &Jobs::Deliver);
    // `hardware_concurrency` may return 0; the maximum still leaves one worker. One core is left
    // for the main thread.
    const unsigned others = std::max(2u, std::thread::hardware_concurrency()) - 1;
    for (unsigned i = 0; i < others; ++i) _threads.emplace_back(&Jobs::RunThread, this);
}

Jobs::~Jobs()
{
    {
        const std::lock_guard lock(_mutex);
        _isEnding = true;
        // Jobs that have not begun are dropped; `join` below waits for those that are running.
        _waiting.clear();
    }
    _hasChanged.notify_all();
    for (std::thread& thread : _threads) thread.join();
}

void Jobs::Add(std::shared_ptr<JobState> job)
{
    if (job->cancellation.IsCancelled()) {
        job->error = std::make_exception_ptr(Cancelled());
        job->isDone = job->hasEnded = true;
        return;
    }
    Jobs& jobs = Engine::Get().Shared<Jobs>();
    const std::lock_guard lock(jobs._mutex);
    jobs._waiting.push_back(std::move(job));
    // Wakes all, because a single notification could reach a thread in `WaitFor` or `WaitForAll`
    // instead of a worker.
    jobs._hasChanged.notify_all();
}

/// What each thread does all its life.
void Jobs::RunThread()
{
    std::unique_lock lock(_mutex);
    for (;;) {
        _hasChanged.wait(lock, [this] { return _isEnding || !_waiting.empty(); });
        if (_isEnding) return;
        RunWaiting(_waiting.begin(), lock);
    }
}

/// `lock` is open while the job runs.
void Jobs::RunWaiting(Waiting::iterator place, std::unique_lock<std::mutex>& lock)
{
    std::shared_ptr<JobState> job = std::move(*place);
    _waiting.erase(place);
    // Counted under the same lock that takes the job from the queue, so `WaitForAll` cannot miss
    // it in between.
    ++_runningCount;
    lock.unlock();
    try {
        if (job->cancellation.IsCancelled()) throw Cancelled();
        job->Run();
    } catch (...) {
        // An exception that left a thread's function would end the program, so it is kept for
        // whoever takes the result.
        job->error = std::current_exception();
    }
    lock.lock();
    --_runningCount;
    job->hasEnded = true;
    _finished.push_back(std::move(job));
    _hasChanged.notify_all();
}

void Jobs::Deliver()
{
    std::vector<std::shared_ptr<JobState>> finished;
    {
        const std::lock_guard lock(_mutex);
        // Swapping keeps the lock short; `isDone` is then set without it, as workers don't read
        // it.
        finished.swap(_finished);
    }
    for (const auto& job : finished) {
        if (!job->error && job->cancellation.IsCancelled()) job->error = std::make_exception_ptr(Cancelled());
        job->isDone = true;
    }
}

void Jobs::WaitForAll()
{
    Jobs& jobs = Engine::Get().Shared<Jobs>();
    std::unique_lock lock(jobs._mutex);
    jobs._hasChanged.wait(lock, [&] { return jobs._waiting.empty() && jobs._runningCount == 0; });
}

void Jobs::WaitFor(const JobState& job)
{
    Jobs& jobs = Engine::Get().Shared<Jobs>();
    std::unique_lock lock(jobs._mutex);
    // The other threads may be busy for long, as with a tune.
    const auto place = std::ranges::find(jobs._waiting, &job, &std::shared_ptr<JobState>::get);
    if (place != jobs._waiting.end()) jobs.RunWaiting(place, lock);
    jobs._hasChanged.wait(lock, [&] { return job.hasEnded; });
}

namespace {

/// A loop whose rounds several threads share. A thread that comes too late finds nothing to do.
struct SharedLoop final : JobState {
    const std::function<void(int)>* body;
    int count, portion;
    std::atomic<int> next = 0, doneCount = 0;
    std::once_flag firstError;

    void Run() override
    {
        // Each thread claims the next portion by raising `next`. A late one gets a start past the
        // end and never touches `body`, which may be gone by then.
        for (int start; (start = next.fetch_add(portion)) < count;) {
            const int end = std::min(start + portion, count);
            try {
                for (int i = start; i < end; ++i) (*body)(i);
            } catch (...) {
                std::call_once(firstError, [this] { error = std::current_exception(); });
            }
            // A portion that threw counts as done, too, or the caller would wait forever. `error`
            // is set before this, so the caller sees it.
            if (doneCount += end - start; doneCount == count) doneCount.notify_all();
        }
    }
};

}

void Jobs::ParallelFor(int count, const std::function<void(int)>& body)
{
    constexpr int portionsPerThread = 4; // evens out rounds of different length
    Jobs& jobs = Engine::Get().Shared<Jobs>();
    const int threadCount = std::min(int(jobs._threads.size()) + 1, count);
    const auto loop = std::make_shared<SharedLoop>();
    loop->body = &body;
    loop->count = count;
    // 1000 rounds on 8 threads give portions of 1000 / 32 = 31; few rounds give portions of 1.
    loop->portion = std::max(1, count / std::max(1, threadCount * portionsPerThread));
    {
        const std::lock_guard lock(jobs._mutex);
        for (int i = 1; i < threadCount; ++i) jobs._waiting.push_front(loop); // somebody waits for it
    }
    jobs._hasChanged.notify_all();
    // The caller takes portions as well, so the loop gets done even if all workers are busy.
    loop->Run();
    for (int done; (done = loop->doneCount) < count;) loop->doneCount.wait(done);
    if (loop->error) std::rethrow_exception(loop->error);
}
