#pragma once
#include "items/skills/CharacterSkill.hpp"

/// Creates the effects that match the given tags.
class IEffectContainer {
public:
    virtual ~IEffectContainer() = default;
    virtual GameplayEffects CreateEffects(const GameplayTags& attachedTags) const = 0;
};

/// Creates the optional effects of a skill at one level.
class CharacterSkillEffectContainer final : public IEffectContainer {
public:
    CharacterSkillEffectContainer(const CharacterSkill& skill, int level) : _characterSkill(&skill), _level(level) {}
    GameplayEffects CreateEffects(const GameplayTags& attachedTags) const override
    {
        return _characterSkill->CreateOptionalEffects(_level, attachedTags);
    }

private:
    Ref<const CharacterSkill> _characterSkill;
    int _level;
};
