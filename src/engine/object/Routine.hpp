#pragma once
#include "engine/object/Ref.hpp"
#include <coroutine>
#include <exception>
#include <optional>
#include <utility>

using RoutineId = std::uint64_t;
template <class Result> class RoutineOf;

// What a routine may wait for. These types must stay trivial, as g++ 12 destroys other types twice in a co_await
// expression.
struct NextFrame {};
struct EndOfFrame {};
struct Seconds {
    float amount; ///< in scaled time: see `Time::SetScale`
};
struct UnscaledSeconds {
    float amount; ///< also while the game is paused
};
struct RealSeconds {
    float amount; ///< however long a frame is: see `Time`
};

/// What a running routine waits for. `next` is resumed after the wait: the routine itself, or one that it awaits.
struct RoutineState {
    enum class Wait : std::uint8_t { Frame, EndOfFrame, Seconds, UnscaledSeconds, RealSeconds };
    std::coroutine_handle<> next;
    Wait wait = Wait::Frame;
    float amount = 0;
};

/// The part of a routine that does not depend on its result.
struct RoutinePromise {
    RoutineState* state = nullptr;
    std::coroutine_handle<> outer; ///< the routine that awaits this one
    std::exception_ptr error;

    /// Goes on with the routine that awaited this one.
    struct Return {
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> ended) const noexcept
        {
            const std::coroutine_handle<> outer = ended.promise().outer;
            return outer ? outer : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };
    /// Suspends; the engine resumes the routine when it is due.
    struct Pause {
        RoutinePromise& promise;
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<> waiting) const noexcept { promise.state->next = waiting; }
        void await_resume() const noexcept {}
    };

    std::suspend_always initial_suspend() noexcept { return {}; }
    Return final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
    Pause WaitFor(RoutineState::Wait wait, float amount = 0)
    {
        state->wait = wait;
        state->amount = amount;
        return {*this};
    }
    Pause await_transform(NextFrame) { return WaitFor(RoutineState::Wait::Frame); }
    Pause await_transform(EndOfFrame) { return WaitFor(RoutineState::Wait::EndOfFrame); }
    Pause await_transform(Seconds time) { return WaitFor(RoutineState::Wait::Seconds, time.amount); }
    Pause await_transform(UnscaledSeconds time) { return WaitFor(RoutineState::Wait::UnscaledSeconds, time.amount); }
    Pause await_transform(RealSeconds time) { return WaitFor(RoutineState::Wait::RealSeconds, time.amount); }
    template <class Result> auto await_transform(const RoutineOf<Result>& awaited);
};

template <class Result> struct RoutineResult : RoutinePromise {
    std::optional<Result> result;
    void return_value(Result value) { result = std::move(value); }
    Result Take() { return std::move(*result); }
};
template <> struct RoutineResult<void> : RoutinePromise {
    void return_void() {}
    void Take() {}
};

/// A function that runs over several frames and gives a result to the routine that awaits it.
template <class Result> class RoutineOf {
public:
    struct promise_type : RoutineResult<Result> {
        RoutineOf get_return_object() { return RoutineOf(std::coroutine_handle<promise_type>::from_promise(*this)); }
    };

    RoutineOf(RoutineOf&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    ~RoutineOf()
    {
        if (_handle) _handle.destroy();
    }

private:
    friend class Routines;
    friend struct RoutinePromise;
    explicit RoutineOf(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
    std::coroutine_handle<promise_type> _handle;
};

/// A function that runs over several frames:
///     co_await Seconds{2};   co_await NextFrame{};   co_await AnotherRoutine();   while (!ready) co_await NextFrame{};
using Routine = RoutineOf<void>;

template <class Result> auto RoutinePromise::await_transform(const RoutineOf<Result>& awaited)
{
    struct Awaiter {
        std::coroutine_handle<typename RoutineOf<Result>::promise_type> inner;
        RoutineState* state;
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(std::coroutine_handle<> waiting) const noexcept
        {
            inner.promise().outer = waiting;
            inner.promise().state = state;
            return inner;
        }
        Result await_resume() const
        {
            if (inner.promise().error) std::rethrow_exception(inner.promise().error);
            return inner.promise().Take();
        }
    };
    return Awaiter{awaited._handle, state};
}

/// The types that a routine may take as arguments. Not references, which dangle once the caller has gone on. Not
/// aggregates or lambdas, which g++ 12 destroys twice in a co_await expression.
template <class P>
constexpr bool isRoutineParameter =
    !std::is_reference_v<P> && (std::is_trivially_destructible_v<P> || !std::is_aggregate_v<P>) &&
    !requires(P parameter) { parameter.target_type(); };

template <class Result, class First, class... Rest> struct std::coroutine_traits<RoutineOf<Result>, First, Rest...> {
    static_assert(std::is_base_of_v<Object, std::remove_reference_t<First>> || isRoutineParameter<First>,
                  "A routine is a member function of an Object or a free function, never a lambda with captures");
    static_assert((isRoutineParameter<Rest> && ...), "Pass text, numbers, Ref<T> or shared_ptr<T> by value");
    using promise_type = typename RoutineOf<Result>::promise_type;
};
