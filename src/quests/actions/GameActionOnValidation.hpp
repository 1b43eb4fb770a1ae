#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// The settings for the actions of generated quest steps; see the members of `GameActionOnValidation`.
struct GameActionSettings {
    bool RunOnValidationProgressChanged = false;
    bool RunOnLoadedValidation = true;
    DESCRIBED(GameActionSettings);
};

/// The actions of a quest step. They start when the step begins. They fire when the step is passed, after the quest
/// line was told of it. When a step is restored as done, its actions don't run.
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

    bool _runOnValidationProgressChanged = false; ///< fires the actions at each progress, not when the step is passed
    bool _runOnLoadedValidation = true;           ///< runs the actions also when a done step passes again after a load

    Ref<ConditionValidator> _validator;
    bool _areActionsAwake = false;
};
