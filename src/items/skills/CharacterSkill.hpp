#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "engine/object/Asset.hpp"
#include "items/effects/GameplayEffect.hpp"
#include "items/skills/LevelMagnitude.hpp"
#include "items/skills/LeveledDescription.hpp"

/// One row of the table of skills.
struct SkillsRowData {
    std::string name;
    std::vector<LevelMagnitude> magnitude;
    DESCRIBED(SkillsRowData);
    const std::string& RowKey() const { return name; }
};

/// A skill of an actor: effects whose numbers grow with the skill's level.
class CharacterSkill final : public Asset, public ITableRowSource<SkillsRowData> {
public:
    DESCRIBED(CharacterSkill);
    struct Tags {
        GameplayTags assetTags;
        DESCRIBED(Tags);
    };

    /// "skill_Iron_Hand"
    std::string saveKey() const;
    int levelsCount() const { return int(_levelMagnitudes.size()); }
    const LevelMagnitude& GetMagnitude(int level) const { return _levelMagnitudes.at(level); }
    std::string GetDescription(int level) const;
    bool HasAssetTag(GameplayTag tag) const;

    // These make effects for an actor, with the numbers of the level.
    GameplayEffects CreateAbilityEffects(int level, Object* owner) const;
    /// The optional effects that have all `tags`.
    GameplayEffects CreateOptionalEffects(int level, const GameplayTags& tags) const;

    /// The first ability effect that is a T.
    template <class T> const T* FindEffect() const
    {
        for (const auto& effect : _abilityEffects)
            if (const auto* fitting = dynamic_cast<const T*>(effect.get())) return fitting;
        return nullptr;
    }

    void Import(const SkillsRowData& row) override { _levelMagnitudes = row.magnitude; }
    SkillsRowData Export() const override { return {name, _levelMagnitudes}; }

private:
    void ApplyMagnitudes(int level, const GameplayEffects& effects) const;

    GameplayEffects _abilityEffects;
    GameplayEffects _optionalEffects;
    std::vector<LevelMagnitude> _levelMagnitudes;
    Tags _tags;
    LeveledDescription _description;
};
