/*
 * Calls `OnStartAction` on the actions before it fires them.
 */
#include "obstacles/switches/GameActionOnCustomCall.hpp"
#include <utility>

DESCRIBE(GameActionOnCustomCall) { OPERATIONS(RunAction, DebugRun); }

void GameActionOnCustomCall::RunAction()
{
    // Set before the run, so actions cannot start it again.
    if (!std::exchange(_isDone, true)) DebugRun();
}

void GameActionOnCustomCall::DebugRun()
{
    CallActions(&GameAction::OnStartAction);
    FireActions();
}
