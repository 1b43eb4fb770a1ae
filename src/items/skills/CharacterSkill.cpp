/*
 * Builds the description and the effects of a skill for one level. Both kinds of effects begin as
 * copies of the authored lists, and `ApplyMagnitudes` then puts the numbers of the level into the
 * copies.
 */
#include "items/skills/CharacterSkill.hpp"
#include "items/effects/MagnitudeModifier.hpp"

DESCRIBE(SkillsRowData) { FIELDS(name, magnitude); }
DESCRIBE(CharacterSkill::Tags) { FIELDS(assetTags); }
DESCRIBE(CharacterSkill) { FIELDS(_abilityEffects, _optionalEffects, _levelMagnitudes, _tags, _description); }

std::string CharacterSkill::saveKey() const
{
    // The key follows the name, so a renamed skill gets another key. Names that differ only in a
    // space or an underscore share one.
    std::string key = "skill_" + name;
    std::replace(key.begin(), key.end(), ' ', '_');
    return key;
}

std::string CharacterSkill::GetDescription(int level) const
{
    CompositeText::Arguments values;
    // The order of the level's numbers decides their place in the text: the first fills {0}, the
    // second {1}.
    for (const VariableMagnitudeObject& number : GetMagnitude(level).magnitudes()) values.emplace_back(number.value());
    return _description.GetDescription(level, std::move(values));
}

bool CharacterSkill::HasAssetTag(GameplayTag tag) const
{
    return GameplayTagExtension::HasAllTags(_tags.assetTags, {tag});
}

GameplayEffects CharacterSkill::CreateAbilityEffects(int level, Object* owner) const
{
    GameplayEffects effects = GameplayEffect::Copy(_abilityEffects, *this);
    for (const auto& effect : effects) {
        effect->owner = owner;
        effect->level = level;
    }
    ApplyMagnitudes(level, effects);
    return effects;
}

GameplayEffects CharacterSkill::CreateOptionalEffects(int level, const GameplayTags& tags) const
{
    GameplayEffects effects = GameplayEffect::Copy(_optionalEffects, *this);
    // Filters before the numbers are applied, so only the effects that stay get them. Unlike
    // ability effects, these receive no owner or level here.
    std::erase_if(effects, [&](const auto& effect) { return !effect->HasAllSelfTags(tags); });
    ApplyMagnitudes(level, effects);
    return effects;
}

void CharacterSkill::ApplyMagnitudes(int level, const GameplayEffects& effects) const
{
    // A skill without level numbers keeps the authored ones. Otherwise `level` must be from 0 to
    // `levelsCount() - 1`, or `GetMagnitude` throws.
    if (!_levelMagnitudes.empty()) IMagnitudeApplication::ApplyAll(effects, GetMagnitude(level));
}
