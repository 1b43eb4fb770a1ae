/*
 * Searches the steps below the owner in two passes, first by their conditions and then by their
 * actions. Both passes put their hits into the same list of groups, so groups come in the order in
 * which their kinds are first met. Each hit carries a full reading of its step, made by `Read`.
 */
#include "quests/branches/QuestFinder.hpp"
#include "engine/platform/Log.hpp"
#include "quests/actions/GameActionOnValidation.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include <algorithm>

DESCRIBE(QuestFinder) { FIELDS(_conditionType, _gameActionType); }

std::vector<QuestFinder::Preset> QuestFinder::Find(const Conditions& overrideConditionType,
                                                   const Actions& overrideGameActionType) const
{
    const Conditions& conditions = overrideConditionType.empty() ? _conditionType : overrideConditionType;
    const Actions& actions = overrideGameActionType.empty() ? _gameActionType : overrideGameActionType;
    if (conditions.empty() || actions.empty()) {
        Log::Error(conditions.empty() ? "Condition = null!" : "GameAction = null!", this);
        return {};
    }

    std::vector<Preset> found;
    // Lists a step under the first example whose kind it holds, and then stops: with examples A
    // and B, a step that holds both appears only under A. Kinds are compared by exact type name,
    // so a class derived from A does not count as A.
    const auto list = [&found](const PresetElement& step, const auto& held, const auto& examples) {
        for (const auto& example : examples) {
            const std::string& kind = example->GetType().name;
            if (std::ranges::none_of(held, [&](const auto& one) { return one->GetType().name == kind; })) continue;

            auto preset = std::ranges::find(found, kind, &Preset::nameKey);
            if (preset == found.end()) preset = found.insert(preset, {kind, {}});
            return preset->elements.push_back(step);
        }
    };
    for (const auto& validator : ConditionValidator::FindAllBelow(Owner())) {
        const PresetElement step = Read(validator->Owner());
        list(step, step.conditions, conditions);
    }
    for (const auto* holder : Owner().GetComponentsInChildren<GameActionOnValidation>(SceneObject::Search::All)) {
        const PresetElement step = Read(holder->Owner());
        list(step, step.gameActions, actions);
    }
    return found;
}

QuestFinder::PresetElement QuestFinder::Read(SceneObject& step)
{
    PresetElement element{&step, {}, {}};
    // A step may have only one of the two components; the list of the other then stays empty.
    if (auto* const validator = step.GetComponent<ConditionValidator>())
        for (Condition* condition : validator->conditionArray().GetConditions())
            element.conditions.push_back(condition);
    if (const auto* const holder = step.GetComponent<GameActionOnValidation>())
        for (GameAction* action : holder->GetActions()) element.gameActions.push_back(action);
    return element;
}
