/*
 * Carries a task from preparation to result. A preparation that fails is tried again on the next
 * run. An action stays running across ticks until EndAction leaves a result, and every way out of
 * a run goes through Stop.
 */
#include "engine/behaviour/Task.hpp"
#include "engine/Engine.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"

SceneObject& Task::Host() const { return TreeOwner().Owner(); }

bool Task::Prepare()
{
    if (_isPrepared) return true;
    const std::string complaint = FindAgent() ? OnInit() : "The task finds no agent";
    _isPrepared = complaint.empty();
    if (!_isPrepared) Log::Failure(complaint, this);
    return _isPrepared;
}

// ---- Actions

TreeNode::Status ActionTaskBase::OnTick(bool isFirst)
{
    if (isFirst) {
        if (!Prepare()) return Status::Failure;
        _result.reset();
        // Set before OnExecute, so that an interruption after an error in there still reaches
        // OnStop.
        _hasBegun = true;
        _startTime = Time::Now();
        OnExecute();
    }
    if (!_result) OnUpdate();
    if (!_result) return Status::Running;
    Stop(false);
    return *_result ? Status::Success : Status::Failure;
}

void ActionTaskBase::Stop(bool isInterrupted)
{
    if (std::exchange(_hasRoutines, false)) Engine::Get().routines.StopAllOf(*this);
    // The flag falls before the call, so an OnStop that throws is not called a second time by the
    // interruption that follows.
    if (std::exchange(_hasBegun, false)) OnStop(isInterrupted);
}

void ActionTaskBase::EndAction(bool isSuccess)
{
    if (!_result) _result = isSuccess;
}

void ActionTaskBase::StartRoutine(Routine routine)
{
    _hasRoutines = true;
    ::StartRoutine(*this, std::move(routine));
}

float ActionTaskBase::ElapsedTime() const { return float(Time::Now() - _startTime); }
