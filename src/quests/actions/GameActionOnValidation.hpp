#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// What a generator of quests says about the actions of each step; see the members of `GameActionOnValidation`.
struct GameActionSettings {
    bool RunOnValidationProgressChanged = false;
    bool RunOnLoadedValidation = true;
    DESCRIBED(GameActionSettings);
};

/// The actions of a quest step: they start with it and fire when it is passed, after its line has moved on. Those of a
/// step that was restored as done hear nothing.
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

    bool _runOnValidationProgressChanged = false; ///< they fire at each progress instead
    bool _runOnLoadedValidation = true;           ///< they run, too, when the step passes again at a load

    Ref<ConditionValidator> _validator;
    bool _areActionsAwake = false;
};
