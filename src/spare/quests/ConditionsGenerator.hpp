#pragma once

#include "quests/branches/ConditionFactory.hpp"

class ConditionsGenerationConfig;

/// Creates the steps that `_config` lists, as children of its object, and runs them. Saves nothing itself: its save key
/// is only the beginning of the steps' keys.
class ConditionsGenerator final : public Component, public ISaveable {
public:
    DESCRIBED(ConditionsGenerator);
    static constexpr int order = -100;

    void SetConfig(ConditionsGenerationConfig* config);
    /// Call this only once: each call creates all steps again.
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
