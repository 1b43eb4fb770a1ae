/*
 * Keeps the started routines in one list and resumes them when their waits are over. A routine
 * runs to its first wait as it is started; later, `Run` picks those that are due by frame or
 * clock, and `RunEndOfFrame` those that wait for the end of the frame. Both resume through `Step`,
 * which also works out the next due time. Stopping only marks an entry; it leaves the list at the
 * end of `Run`, so a routine may stop itself or others while it runs.
 */
#include "engine/object/Routines.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <iterator>

RoutineId StartRoutine(const Object& owner, Routine routine)
{
    return Engine::Get().routines.Start(owner, nullptr, std::move(routine));
}

RoutineId Routines::Start(const Object& owner, const SceneObject* host, Routine routine)
{
    const std::uint32_t timesSwitchedOff = host ? host->_timesSwitchedOff : 0;
    // The list holds pointers, so `running` stays valid when the first step starts further
    // routines and the list grows.
    Running& running = *_running.emplace_back(
        new Running{++_lastId, &owner, host, host != nullptr, timesSwitchedOff, std::move(routine)});
    running.state.next = running.routine._handle;
    running.routine._handle.promise().state = &running.state;
    const RoutineId id = running.id;
    Step(running);
    return running.isStopped ? 0 : id;
}

void Routines::Stop(RoutineId id)
{
    for (auto& running : _running)
        if (running->id == id) running->isStopped = true;
}

void Routines::StopAllOf(const Object& owner)
{
    for (auto& running : _running)
        if (running->owner == &owner) running->isStopped = true;
}

void Routines::Run()
{
    std::vector<std::pair<double, Running*>> due;
    for (auto& running : _running)
        if (running->Continues() && running->Lateness() >= 0) due.emplace_back(running->Lateness(), running.get());
    std::stable_sort(due.begin(), due.end(), [](auto& a, auto& b) { return a.first > b.first; });
    for (auto [lateness, running] : due)
        if (running->Continues()) Step(*running); // an earlier one may have stopped it
    RemoveEnded();
}

void Routines::RunEndOfFrame()
{
    // The count is taken beforehand, so a routine started during this pass waits for the end of
    // the next frame.
    const std::size_t count = _running.size();
    for (std::size_t i = 0; i < count; ++i) {
        Running& running = *_running[i];
        if (running.state.wait == RoutineState::Wait::EndOfFrame && running.Continues()) Step(running);
    }
}

void Routines::Step(Running& running)
{
    running.isStepping = true;
    Guard(*running.owner, [&] {
        running.state.next.resume();
        if (!running.routine._handle.done()) return;
        running.isStopped = true;
        // The promise has caught the routine's error; thrown again here, it reaches `Guard`
        // together with the owner.
        if (running.routine._handle.promise().error) std::rethrow_exception(running.routine._handle.promise().error);
    });
    running.isStepping = false;
    running.lastStep = Time::Frame();
    // The step has already set the new wait, so `GetTime` reads the clock of that wait:
    // `Seconds{2}` at time 10 is due at 12 less the tolerance.
    running.due = running.GetTime() + running.state.amount - Clock::tolerance;
}

/// What a routine holds may start others as it ends. So the ended ones leave the list before they are freed.
void Routines::RemoveEnded()
{
    const auto stays = [](const auto& running) { return running->isStepping || running->Continues(); };
    const auto first = std::stable_partition(_running.begin(), _running.end(), stays);
    const std::vector<std::unique_ptr<Running>> ended(std::make_move_iterator(first),
                                                      std::make_move_iterator(_running.end()));
    _running.erase(first, _running.end());
}

bool Routines::Running::Continues() const
{
    if (isStopped || !owner) return false;
    // Comparing counts also ends a routine whose host went off and on again between two runs: it
    // began at 2, and the host now has 3.
    return !hasHost || (host && host->_timesSwitchedOff == timesSwitchedOff);
}

double Routines::Running::Lateness() const
{
    if (lastStep == Time::Frame() || state.wait == RoutineState::Wait::EndOfFrame) return -1;
    // Counts as late by the whole frame: with a delta of 0.016 it runs before a timed wait that
    // ran out 0.004 ago.
    if (state.wait == RoutineState::Wait::Frame) return Time::Delta();
    return GetTime() - due;
}

double Routines::Running::GetTime() const
{
    if (state.wait == RoutineState::Wait::RealSeconds) return Time::Real();
    return state.wait == RoutineState::Wait::UnscaledSeconds ? Time::Unscaled() : Time::Now();
}
