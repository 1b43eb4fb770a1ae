#pragma once
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

/// The part of a job that does not depend on the type of its result.
struct JobState {
    virtual ~JobState() = default;
    virtual void Run() = 0;

    Cancellation cancellation;
    std::exception_ptr error;
    bool isDone = false;   ///< only the main thread may use it
    bool hasEnded = false; ///< the mutex of `Jobs` guards it
};
template <class Result> struct JobResult : JobState {
    std::optional<Result> value;
};
template <> struct JobResult<void> : JobState {};

/// Work that was given to another thread.
template <class T> class Job {
public:
    /// Whether the result or an error has arrived. Either arrives in the frame after the work has ended.
    bool IsDone() const { return _state->isDone; }
    /// For a routine: waits, then gives the result or throws what the work has thrown. May be called only once.
    RoutineOf<T> Result() const& { return WaitFor(*this); }
    /// g++ 12 destroys temporaries of a co_await expression twice: hold the job in a variable.
    RoutineOf<T> Result() && = delete;
    /// Waits for the result, or does the work itself if nobody has begun; the game stands still until then.
    T Wait() const;

private:
    friend class Jobs;
    explicit Job(std::shared_ptr<JobResult<T>> state) : _state(std::move(state)) {}
    static RoutineOf<T> WaitFor(Job job)
    {
        while (!job.IsDone()) co_await NextFrame{};
        co_return job.Take();
    }
    T Take() const
    {
        if (_state->error) std::rethrow_exception(_state->error);
        if constexpr (!std::is_void_v<T>) return std::move(*_state->value);
    }
    std::shared_ptr<JobResult<T>> _state;
};

/// Work on other threads. It gets and returns plain records and never touches objects:
///     const auto parsing = Jobs::Start([text] { return Json::Parse(text); });
///     const Json document = co_await parsing.Result();
class Jobs final : public Object {
public:
    /// Work that is called off before it starts never runs. When it is called off later, its result is dropped. In both
    /// cases the job ends with the error `Cancelled`.
    template <class Work> static Job<std::invoke_result_t<Work&>> Start(Work work, Cancellation cancellation = {});
    /// Calls `body` with 0 to count - 1, on all cores at once, and returns when all calls have ended. Only the main
    /// thread may use this.
    static void ParallelFor(int count, const std::function<void(int)>& body);
    /// The game stands still until all started work has ended. The results arrive in the next frame.
    static void WaitForAll();

    Jobs();
    ~Jobs() override;
    std::string DebugName() const override { return "Jobs"; }

private:
    template <class T> friend class Job;
    using Waiting = std::deque<std::shared_ptr<JobState>>;
    static void Add(std::shared_ptr<JobState> job);
    static void WaitFor(const JobState& job);
    void RunThread();
    void RunWaiting(Waiting::iterator place, std::unique_lock<std::mutex>& lock);
    void Deliver();

    std::mutex _mutex; ///< guards all members below
    std::condition_variable _hasChanged;
    Waiting _waiting;
    std::vector<std::shared_ptr<JobState>> _finished;
    int _runningCount = 0;
    bool _isEnding = false;
    std::vector<std::thread> _threads;
};

template <class T> T Job<T>::Wait() const
{
    Jobs::WaitFor(*_state);
    return Take();
}

template <class Work> Job<std::invoke_result_t<Work&>> Jobs::Start(Work work, Cancellation cancellation)
{
    using Result = std::invoke_result_t<Work&>;
    struct State final : JobResult<Result> {
        std::optional<Work> work;
        void Run() override
        {
            if constexpr (std::is_void_v<Result>)
                (*work)();
            else
                this->value = (*work)();
            work.reset();
        }
    };
    auto state = std::make_shared<State>();
    state->work.emplace(std::move(work));
    state->cancellation = std::move(cancellation);
    Add(state);
    return Job<Result>(state);
}
