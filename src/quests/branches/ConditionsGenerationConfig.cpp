/*
 * Reads a list of quest steps, refuses it if a name occurs twice, and finds the content of each
 * slot.
 */
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include <set>

DESCRIBE(ConditionsGenerationConfig::ElementConfigSlot)
{
    FIELDS(_uniqueName, _type, _element, _config, _useScenesList, _mapSMH);
}
DESCRIBE(ConditionsGenerationConfig) { FIELDS(_useScenesReference, _sequenceType, _elements); }

void ConditionsGenerationConfig::OnAfterRead() const
{
    std::set<std::string_view> names;
    // `insert` returns false in `second` for a known name: "a", "b", "a" throws at the third slot.
    for (const ElementConfigSlot& slot : _elements)
        if (!names.insert(slot.Name()).second) throw std::runtime_error("two quests are named " + slot.Name());
}

const IGenerateConfig& ConditionsGenerationConfig::ElementConfigSlot::Config() const
{
    if (_type == ConfigType::SO) return *_config;
    return _element;
}
