#pragma once

#include "quests/branches/ConditionFactory.hpp"

class ConditionsGenerationConfig;

/// Builds the steps of a list below its object and runs them. It saves nothing; its key begins those of the steps.
class ConditionsGenerator final : public Component, public ISaveable {
public:
    DESCRIBED(ConditionsGenerator);
    static constexpr int order = -100;

    void SetConfig(ConditionsGenerationConfig* config);
    /// Each call builds them again.
    void Generate();

    std::string Save() override { return {}; }

protected:
    void OnWake() override;

private:
    void GenerateConditions(bool disableGO);

    bool _generateAtAwake = false;
    Ref<ConditionsGenerationConfig> _config;
    ConditionValidatorSettings _conditionValidatorSettings;
    GameActionSettings _gameActionSettings;
};
