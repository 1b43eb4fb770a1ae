#include "quests/actions/GameActionRunner.hpp"

DESCRIBE(GameActionRunner)
{
    FIELDS(_events);
    OPERATIONS(FireActions);
}

void GameActionRunner::FireActions()
{
    for (GameAction* action : GetActions()) action->FireAction();
}

void GameActionRunner::CallActions(void (GameAction::*operation)(SceneObject&))
{
    for (GameAction* action : GetActions()) (action->*operation)(Owner());
}
