#include "quests/actions/GameActionRunner.hpp"

DESCRIBE(GameActionRunner)
{
    FIELDS(_events);
    OPERATIONS(FireActions);
}

void GameActionRunner::FireActions()
{
    if (!IsEnabled()) return; // its step is skipped
    for (GameAction* action : GetActions()) action->FireAction();
}

void GameActionRunner::CallActions(void (GameAction::*operation)(SceneObject&))
{
    for (GameAction* action : GetActions()) (action->*operation)(Owner());
}
