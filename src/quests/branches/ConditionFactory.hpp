#pragma once

#include "quests/actions/GameActionOnValidation.hpp"
#include "quests/steps/ConditionValidator.hpp"

class IGenerateConfig;

/// Builds quest steps while the game runs.
class ConditionFactory {
public:
    /// Creates a step with its conditions and actions, and switches it on unless `disableGO` is set. Its key in the
    /// save is `saveKey` + "_" + `name`.
    static ConditionValidator& CreateConditionGO(const std::string& name, SceneObject* parent,
                                                 ConditionValidatorSettings conditionSettings,
                                                 const GameActionSettings& actionsSettings,
                                                 const IGenerateConfig& config, const std::string& saveKey,
                                                 bool disableGO);

    /// Makes the object a quest line, which runs the steps below it. If `DiNodeExternal` knows no quest line yet, this
    /// one is registered there.
    static void AddSequenceComponents(SceneObject& target);
};
