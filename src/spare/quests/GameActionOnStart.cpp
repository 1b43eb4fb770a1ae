/*
 * Prepares the actions on waking, then starts and fires them in the first frame, unless they are
 * already marked as done.
 */
#include "spare/quests/GameActionOnStart.hpp"

DESCRIBE(GameActionOnStart::SaveData) { FIELDS(IsDone); }
DESCRIBE(GameActionOnStart) { FIELDS(_saveHandler); }

void GameActionOnStart::OnWake()
{
    SaveData saved;
    _saveHandler.LoadData(saved);
    if (!saved.IsDone) CallActions(&GameAction::OnAwakeAction);
}

void GameActionOnStart::OnFirstFrame()
{
    if (_saveHandler.SaveData.IsDone) return;
    CallActions(&GameAction::OnStartAction);
    FireActions();
    // Set after firing, so the mark stands only once the actions have been called.
    _saveHandler.SaveData.IsDone = true;
}
