#include "quests/branches/ConditionsGenerationConfig.hpp"

#include "quests/actions/GameAction.hpp"
#include "quests/conditions/Condition.hpp"

DESCRIBE(ConditionsGenerationConfig::ElementConfigSlot)
{
    FIELDS(_uniqueName, _type, _element, _config, _useScenesList, _mapSMH);
}
DESCRIBE(ConditionsGenerationConfig) { FIELDS(_useScenesReference, _sequenceType, _elements); }

const IGenerateConfig& ConditionsGenerationConfig::ElementConfigSlot::Config() const
{
    if (_type == ConfigType::SO) return *_config;
    return _element;
}
