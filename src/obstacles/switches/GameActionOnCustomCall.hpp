#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// Runs its actions at the first call of `RunAction` in a scene, and ignores later calls.
class GameActionOnCustomCall final : public GameActionRunner {
public:
    DESCRIBED(GameActionOnCustomCall);
    void RunAction();
    void DebugRun(); ///< runs the actions even if they have run before

protected:
    void OnWake() override { CallActions(&GameAction::OnAwakeAction); }

private:
    bool _isDone = false;
};
