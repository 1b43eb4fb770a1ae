/*
 * Completes the open steps of a quest line one after another in a routine. Both kinds of run go
 * through one toggle, where `_isRunning` decides whether a call starts or stops. During a run a
 * static flag of `ValidatorsSequence` turns its delay off; the end of the run and `Stop` both
 * reset it.
 */
#include "quests/steps/QuestStepDebug.hpp"
#include "engine/platform/Log.hpp"
#include "quests/actions/GameActionOnValidation.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include <algorithm>

DESCRIBE(QuestStepDebug) { OPERATIONS(CompleteNextQuest); }

static bool IsOpenStep(const Ref<ConditionValidator>& step)
{
    return step && step->Owner().IsActive() && !step->IsDone();
}

void QuestStepDebug::OnWake() { _validators = ConditionValidator::FindAllBelow(Owner()); }

void QuestStepDebug::CompleteNextQuest()
{
    // Searches from the back: if several steps are open, the last in hierarchy order is completed.
    const auto step = std::find_if(_validators.rbegin(), _validators.rend(), IsOpenStep);
    if (step != _validators.rend()) (*step)->Debug_ForceComplete();
}

void QuestStepDebug::CompleteAllQuests(float completeDelay, ConditionValidator* breakQuest,
                                       BreakQuestInclusion breakQuestInclusion, bool skipConditions)
{
    Toggle({_validators, completeDelay, breakQuest, breakQuestInclusion, skipConditions});
}

void QuestStepDebug::CompleteTargetQuests(Steps validators, std::function<void()> onComplete)
{
    Toggle({.steps = validators.empty() ? _validators : validators, .onComplete = std::move(onComplete)});
}

void QuestStepDebug::Toggle(Run run)
{
    // The new run is dropped here, and its `onComplete` is not called.
    if (_isRunning) return Stop();
    _isRunning = true;
    StartRoutine(OpenAllQuests(std::make_shared<const Run>(std::move(run))));
}

Routine QuestStepDebug::OpenAllQuests(std::shared_ptr<const Run> run)
{
    auto& line = Require<ValidatorsSequence>();
    line.delay = 0;
    ValidatorsSequence::DisableDelay() = true;
    if (run->skipConditions) SilenceActions(*run);
    // A step of the line may ask for this as it passes, and the next one then opens only after a pause.
    while (!line.isAllQuestCompleted() && line.lastActivatedQuest()->IsDone()) co_await NextFrame{};

    for (const auto& step : run->steps) {
        if (step == run->breakQuest && run->inclusion == BreakQuestInclusion::Exclude) break;
        // Asked only on arrival, so a step that opened during the wait before it counts; one still
        // closed is passed over without a wait.
        if (IsOpenStep(step)) {
            run->skipConditions ? step->CompleteConditions() : step->Debug_ForceComplete();
            co_await Seconds{run->completeDelay};
        }
        if (step == run->breakQuest && run->inclusion == BreakQuestInclusion::Include) break;
    }

    // Reset before `onComplete`, so that the callback can begin another run instead of stopping
    // this one.
    _isRunning = ValidatorsSequence::DisableDelay() = false;
    Log::Info("OpenAllQuests completed.");
    if (run->onComplete) run->onComplete();
}

void QuestStepDebug::SilenceActions(const Run& run)
{
    for (const auto& step : run.steps) {
        // The break step keeps its actions, even with `Include`.
        if (step == run.breakQuest) return;
        if (auto* const actions = step->GetComponent<GameActionOnValidation>()) actions->SetEnabled(false);
    }
}

void QuestStepDebug::Stop()
{
    // With no run under way, being switched off must leave the static delay flag alone, for
    // another line's run may be using it.
    if (!std::exchange(_isRunning, false)) return;
    StopAllRoutines();
    ValidatorsSequence::DisableDelay() = false;
}
