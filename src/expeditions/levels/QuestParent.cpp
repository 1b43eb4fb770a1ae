/*
 * Recounts all quest steps whenever an unfinished one is validated, and reports both totals. With
 * 5 steps, one of them below "Misc", and 2 of the others done, `onUpdate` gets 4 and 2.
 */
#include "expeditions/levels/QuestParent.hpp"
#include "quests/steps/ConditionValidator.hpp"

DESCRIBE(QuestParent) {}

static bool IsLeftOutOfQuests(const SceneObject& step)
{
    // The walk starts at the step itself and goes up to the top of the scene, past the
    // `QuestParent` too.
    for (const SceneObject* object = &step; object; object = object->GetParent())
        if (object->name == "Actions" || object->name == "Unuseable" || object->name == "Misc") return true;
    return false;
}

void QuestParent::UpdateInfo()
{
    _countQuests = _countCompleteQuests = 0;
    for (const auto& step : ConditionValidator::FindAllBelow(Owner())) {
        if (IsLeftOutOfQuests(step->Owner())) continue;
        ++_countQuests;
        // Removed first, so that repeated counts never leave a step subscribed twice and finished
        // steps drop out.
        step->onValidated.Remove(this, &QuestParent::Report);
        if (step->IsDone())
            ++_countCompleteQuests;
        else
            step->onValidated.Add(this, &QuestParent::Report);
    }
}

void QuestParent::Report()
{
    UpdateInfo();
    onUpdate(_countQuests, _countCompleteQuests);
}
