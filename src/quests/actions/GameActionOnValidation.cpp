/*
 * Ties a list of actions to the `ConditionValidator` found for this component. Waking decides
 * whether the actions are needed and hands them the step. The first frame starts them, then fires
 * them at once if the step is already done, or else subscribes them to its events.
 * `_areActionsAwake` keeps the later calls from actions that were not awoken.
 */
#include "quests/actions/GameActionOnValidation.hpp"
#include "engine/platform/Log.hpp"
#include "quests/steps/ConditionValidator.hpp"

DESCRIBE(GameActionSettings) { FIELDS(RunOnValidationProgressChanged, RunOnLoadedValidation); }
DESCRIBE(GameActionOnValidation) { FIELDS(_runOnValidationProgressChanged, _runOnLoadedValidation); }

void GameActionOnValidation::ApplySettings(const GameActionSettings& settings)
{
    _runOnValidationProgressChanged = settings.RunOnValidationProgressChanged;
    _runOnLoadedValidation = settings.RunOnLoadedValidation;
}

void GameActionOnValidation::OnWake()
{
    _validator = ConditionValidator::FindFor(*this);
    if (!AreActionsNeeded()) return;
    _areActionsAwake = true;
    // Must come before the awake calls, as an action may ask about its step from its first
    // function on.
    for (GameAction* action : GetActions()) action->conditionValidator = _validator;
    CallActions(&GameAction::OnAwakeAction);
}

void GameActionOnValidation::OnFirstFrame()
{
    if (!_areActionsAwake || !AreActionsNeeded()) return;
    CallActions(&GameAction::OnStartAction);

    if (_validator->IsDone()) {
        if (_validator->IsDoneInCurrentSession()) Log::Info("fire on instant validation");
        FireActions();
    } else if (_runOnValidationProgressChanged) {
        // Progress fires the actions that do not end with the step, and the pass fires just the
        // others, so no action answers to both events.
        _validator->onValidationProgressChanged.Add(this, [this](float) { FireOnly(/*endsWithStep*/ false); });
        _validator->onValidated.Add(this, [this] { FireOnly(/*endsWithStep*/ true); });
    } else {
        _validator->onValidated.Add(this, &GameActionRunner::FireActions);
    }
    _validator->onTrigger.Add(this, &GameActionOnValidation::FireActionsOnTrigger);
}

bool GameActionOnValidation::AreActionsNeeded() const
{
    if (!_validator) return false;
    return !_validator->IsLoadedDone() || (_validator->ValidateOnLoadIfDone() && _runOnLoadedValidation);
}

void GameActionOnValidation::FireActionsOnTrigger()
{
    if (Owner().IsActive()) FireOnly(/*endsWithStep*/ false);
}

void GameActionOnValidation::OnDisabled()
{
    if (_areActionsAwake) CallActions(&GameAction::OnDisableAction);
}

void GameActionOnValidation::OnDestroyed()
{
    if (_areActionsAwake) CallActions(&GameAction::OnDestroyAction);
}
