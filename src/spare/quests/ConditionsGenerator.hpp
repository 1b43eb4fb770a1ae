#pragma once

#include "quests/branches/ConditionFactory.hpp"

class ConditionsGenerationConfig;

/// Creates the steps that `_config` lists, as children of its object, and runs them. Saves nothing itself, but has a
/// save key: the save keys of its steps begin with that key.
class ConditionsGenerator final : public Component, public ISaveable {
public:
    DESCRIBED(ConditionsGenerator);
    static constexpr int order = -100;

    void SetConfig(ConditionsGenerationConfig* config);
    /// Call this only once: each call creates all steps again, beside the earlier ones.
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
