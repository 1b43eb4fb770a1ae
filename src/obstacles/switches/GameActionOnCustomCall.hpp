#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// Runs its actions when `RunAction` is called, but only once until the scene is loaded again.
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
