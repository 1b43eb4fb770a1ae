/*
 * Turns the entries of a config into child objects through `ConditionFactory`, then adds what the
 * config's sequence type needs to run them. `_config` must be set before `Generate`, in content or
 * by `SetConfig`; with `_generateAtAwake` that means before the object wakes.
 */
#include "spare/quests/ConditionsGenerator.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "save/SaveableExtension.hpp"
#include "spare/quests/SerialEnable.hpp"

DESCRIBE(ConditionsGenerator)
{
    FIELDS(_generateAtAwake, _config, _conditionValidatorSettings, _gameActionSettings);
    OPERATIONS(SetConfig, Generate);
}

void ConditionsGenerator::SetConfig(ConditionsGenerationConfig* config) { _config = config; }

void ConditionsGenerator::OnWake()
{
    if (_generateAtAwake) Generate();
}

void ConditionsGenerator::Generate()
{
    using Type = ConditionsGenerationConfig::SequenceType;
    const auto type = _config->SequenceT();
    // Every type but `Default` passes true for `disableGO`; the components that handle the order
    // are added only afterwards.
    GenerateConditions(type != Type::Default);
    if (type == Type::Sequence) ConditionFactory::AddSequenceComponents(Owner());
    if (type == Type::Serial) Owner().AddComponent<SerialEnable>().EnableAll();
}

void ConditionsGenerator::GenerateConditions(bool disableGO)
{
    // All steps get this object's key, so a changed key changes theirs, too.
    const std::string key = SaveableExtension::GetKey(*this, "");
    for (const auto& slot : _config->Elements())
        ConditionFactory::CreateConditionGO(slot.Name(), &Owner(), _conditionValidatorSettings, _gameActionSettings,
                                            slot.Config(), key, disableGO);
}
