#pragma once
#include "quests/actions/GameActionRunner.hpp"

/// Starts and fires its actions when somebody asks for it, once in a run of the scene.
class GameActionOnCustomCall final : public GameActionRunner {
public:
    DESCRIBED(GameActionOnCustomCall);
    void RunAction();
    void DebugRun(); ///< however often they have run

protected:
    void OnWake() override { CallActions(&GameAction::OnAwakeAction); }

private:
    bool _isDone = false;
};
