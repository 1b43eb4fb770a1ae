/*
 * Assembles a quest step in code: one object with a `ConditionValidator` for the conditions and a
 * `GameActionOnValidation` for the actions, both filled from the same config. It can also equip an
 * object with the parts of a quest line.
 */
#include "quests/branches/ConditionFactory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/branches/IGenerateConfig.hpp"
#include "quests/steps/ConditionTutorial.hpp"
#include "quests/steps/QuestStepDebug.hpp"
#include "quests/steps/ValidatorsSequence.hpp"

ConditionValidator& ConditionFactory::CreateConditionGO(const std::string& name, SceneObject* parent,
                                                        ConditionValidatorSettings conditionSettings,
                                                        const GameActionSettings& actionsSettings,
                                                        const IGenerateConfig& config, const std::string& saveKey,
                                                        bool disableGO)
{
    SceneObject& object = SceneObject::Create(name, parent);
    // Stays off while it is put together, so that nothing wakes before it has its settings, save
    // key and actions.
    object.SetActive(false);

    // The settings were passed by value, so the override affects this step alone.
    if (config.IsNeedOverrideSequenceDelay()) conditionSettings.OverrideSequenceDelay = config.GetSequenceDelay();
    auto& step = object.AddComponent<ConditionValidator>();
    step.ApplySettings(conditionSettings);
    step.SetFinalValidator(config.GetFinalValidatorSetting());
    step.conditionArray().Conditions = config.GetConditions();
    step.ApplySaveKey(saveKey + "_" + name);
    step.LoadData(); // its actions wake before it, and must know by then whether it is done

    auto& actions = object.AddComponent<GameActionOnValidation>();
    actions.AddActions(config.GetActions());
    actions.ApplySettings(actionsSettings);

    object.SetActive(!disableGO);
    return step;
}

template <class T> static void AddLinePart(SceneObject& line)
{
    T& part = line.AddComponent<T>();
    // The first part of each type keeps the registration; a later line gets its parts without
    // replacing it.
    if (!DiNodeExternal::TryGet<T>()) DiNodeExternal::Add(part);
}

void ConditionFactory::AddSequenceComponents(SceneObject& target)
{
    AddLinePart<ValidatorsSequence>(target);
    AddLinePart<ConditionTutorial>(target);
    AddLinePart<QuestStepDebug>(target);
}
