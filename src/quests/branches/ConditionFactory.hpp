#pragma once

#include "quests/actions/GameActionOnValidation.hpp"
#include "quests/steps/ConditionValidator.hpp"

class IGenerateConfig;

/// Builds quest steps while the game runs.
class ConditionFactory {
public:
    /// The step's key is `saveKey`, "_" and its name. It wakes only when it is complete; with `disableGO` not even
    /// then.
    static ConditionValidator& CreateConditionGO(const std::string& name, SceneObject* parent,
                                                 ConditionValidatorSettings conditionSettings,
                                                 const GameActionSettings& actionsSettings,
                                                 const IGenerateConfig& config, const std::string& saveKey,
                                                 bool disableGO);

    /// Makes the object a quest line, which runs the steps below it. The locator knows it, unless it knows another.
    static void AddSequenceComponents(SceneObject& target);
};
