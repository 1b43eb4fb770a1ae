#pragma once
#include "engine/object/Component.hpp"
#include "items/attributes/BuffVariable.hpp"
#include "items/effects/GameplayEffect.hpp"
#include <unordered_map>

class CharacterSkill;

/// What tools, skills and rewards can change on an actor: his attributes, his tags, and the effects that act on him.
class GameplayAttributes final : public Component {
public:
    DESCRIBED(GameplayAttributes);
    static constexpr int order = 1;
    struct TagItem {
        bool enabled = true;
        GameplayTag tag = GameplayTag::None;
        DESCRIBED(TagItem);
    };
    /// Calls `Registrate` for each attribute that the actor has. Stands on the same object as `GameplayAttributes`, or
    /// above it.
    class IAtributesInit {
    public:
        virtual ~IAtributesInit() = default;
        virtual void Init(GameplayAttributes& attributes) = 0;
    };

    // ---- Attributes
    void Registrate(Attribute attribute, std::shared_ptr<BuffVariable> variable);
    /// None, with an error in the log, when the actor has no such attribute.
    Ref<BuffVariable> Find(Attribute attribute);
    /// While the attributes are locked, they keep their values; `RecalculateDirtyVars` then applies all changes at
    /// once.
    void SetLockRecalculate(bool isLocked);
    void RecalculateDirtyVars();

    // ---- Effects
    void AddEffect(std::shared_ptr<GameplayEffect> effect);
    void AddEffects(const GameplayEffects& effects);
    void RemoveEffect(const GameplayEffect& effect);
    void RemoveEffects(const Object& source);
    void RemoveEffects(const GameplayEffects& effects);
    /// Replaces effects in one go, so each attribute raises its events only once.
    void ReplaceEffects(const GameplayEffects& oldEffects, const GameplayEffects& newEffects);
    Event<GameplayEffect&> onEffectAdded;

    GameplayEffects GetEffectsByStackingTag(GameplayTag tag) const;
    template <class T> T* FindEffect() const
    {
        return FindEffect<T>([](const T&) { return true; });
    }
    template <class T, class Match> T* FindEffect(const Match& match) const
    {
        for (const auto& effect : _effects)
            if (T* const fitting = dynamic_cast<T*>(effect.get()); fitting && match(*fitting)) return fitting;
        return nullptr;
    }
    /// True: switches all effects on, except for those that change the maximum health. False: switches all effects off.
    void SetEneableAllGameplayEffects(bool value);
    /// Applies the buffs of the active effects to the given numbers, not to the actor's attributes.
    void EvaluateVars(const AttributeVars& vars, const GameplayTags& sourceTags) const;

    // ---- Tags. Each is counted: an actor has a tag until it was removed as often as it was added.
    void AddTag(GameplayTag tag);
    void RemoveTag(GameplayTag tag);
    bool HasTag(GameplayTag tag) const;
    bool HasTags(const GameplayTags& tags) const;        ///< whether the actor has all of them
    bool IsExcludedTags(const GameplayTags& tags) const; ///< whether he has none of them
    Event<> onTagsChanged;                               ///< raised when a tag has come or gone
    Event<> onTagsChangedDeffered;                       ///< raised once for all changes of a frame

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    struct Variable {
        Attribute attribute;
        std::shared_ptr<BuffVariable> variable;
    };
    template <class Match> void RemoveWhere(const Match& match);
    void ActivateAll(const std::function<bool(const GameplayEffect&)>& isIncluded);
    void DeactivateAll();
    void RaiseTagsChanged();

    std::vector<Ref<CharacterSkill>> _passiveAbilities; ///< their effects act from the start
    std::vector<TagItem> _passiveTags;

    std::vector<Variable> _vars;
    bool _isInit = false; ///< the `IAtributesInit` has registered the attributes
    GameplayEffects _effects;
    std::unordered_map<GameplayTag, int> _tags; ///< how often each was added, minus how often it was removed
    bool _tagsDirty = false;
};
