#pragma once

#include "quests/branches/ConditionFactory.hpp"

class ConditionsGenerationConfig;

/// Creates the steps of a list below its object and runs them. Saves nothing itself; the save keys of the steps begin
/// with its own key.
class ConditionsGenerator final : public Component, public ISaveable {
public:
    DESCRIBED(ConditionsGenerator);
    static constexpr int order = -100;

    void SetConfig(ConditionsGenerationConfig* config);
    /// Creates the steps anew at each call.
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
