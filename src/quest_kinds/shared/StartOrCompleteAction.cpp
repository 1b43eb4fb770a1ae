/*
 * Routes both step callbacks to the subclass's `Work()`, with `_typeAction` choosing which of the
 * two runs it.
 */
#include "quest_kinds/shared/StartOrCompleteAction.hpp"

DESCRIBE(StartOrCompleteAction) { FIELDS(_typeAction); }

void StartOrCompleteAction::OnStartAction(SceneObject&)
{
    if (_typeAction == TypeAction::OnStart) Work();
}

void StartOrCompleteAction::FireAction()
{
    if (_typeAction == TypeAction::OnComplete) Work();
}
