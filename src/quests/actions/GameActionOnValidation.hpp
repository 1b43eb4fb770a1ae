#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// The settings for the actions of generated quest steps; see the members of `GameActionOnValidation`.
struct GameActionSettings {
    bool RunOnValidationProgressChanged = false;
    bool RunOnLoadedValidation = true;
    DESCRIBED(GameActionSettings);
};

/// The actions of a quest step. They start when the step begins, and fire when it is passed. For a step that a save
/// restores as done, see `_runOnLoadedValidation`.
class GameActionOnValidation final : public GameActionRunner {
public:
    DESCRIBED(GameActionOnValidation);
    void ApplySettings(const GameActionSettings& settings);

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    bool AreActionsNeeded() const;
    void FireActionsOnTrigger();

    /// True: the actions fire each time the step makes progress, not when it is passed. A step that is done as it
    /// begins fires them once.
    bool _runOnValidationProgressChanged = false;
    /// True: the actions also run when a save restores the step as done, if the step has `_validateOnLoadIfDone` set.
    bool _runOnLoadedValidation = true;

    Ref<ConditionValidator> _validator;
    bool _areActionsAwake = false;
};
