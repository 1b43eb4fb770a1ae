/*
 * Runs the listed actions in order, each call inside its own `Guard`. Firing is skipped while the
 * runner is disabled, but `CallActions` has no such check, so the calls for disabling and
 * destroying still reach the actions.
 */
#include "quests/actions/GameActionRunner.hpp"
#include "engine/object/Guard.hpp"

DESCRIBE(GameActionRunner)
{
    FIELDS(_events);
    OPERATIONS(FireActions);
}

void GameActionRunner::FireActions()
{
    if (!IsEnabled()) return; // its step is skipped
    ForEach([](GameAction& action) { action.FireAction(); });
}

void GameActionRunner::FireOnly(bool endsWithStep)
{
    if (!IsEnabled()) return;
    ForEach([endsWithStep](GameAction& action) {
        if (action.EndsWithStep() == endsWithStep) action.FireAction();
    });
}

void GameActionRunner::CallActions(void (GameAction::*operation)(SceneObject&))
{
    ForEach([this, operation](GameAction& action) { (action.*operation)(Owner()); });
}

void GameActionRunner::ForEach(const std::function<void(GameAction&)>& call)
{
    for (GameAction* action : GetActions()) Guard(*this, [&] { call(*action); });
}
