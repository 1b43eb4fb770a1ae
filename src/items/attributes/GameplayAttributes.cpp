/*
 * Keeps an actor's attributes, counted tags and effects, and switches the effects on and off with
 * the component. The `IAtributesInit` registers the attributes at wake or at the first look-up,
 * whichever comes first. An effect starts at once if the component is live, otherwise when it is
 * enabled; disabling ends effects but leaves them in `_effects`. While they start and end, effects
 * call back to change tags and remove others, so the loops that switch them run over copies of the
 * list.
 */
#include "items/attributes/GameplayAttributes.hpp"
#include "engine/platform/Log.hpp"
#include "items/effects/UniversalEffect.hpp"
#include "items/skills/CharacterSkill.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(GameplayAttributes::TagItem) { FIELDS(enabled, tag); }
DESCRIBE(GameplayAttributes) { FIELDS(_passiveAbilities, _passiveTags); }

void GameplayAttributes::OnWake()
{
    // The flag is set before `Init` runs, so a `Find` from inside `Init` can't start a second
    // registration.
    if (!std::exchange(_isInit, true))
        if (auto* const initializer = Owner().GetComponentInParent<IAtributesInit>()) initializer->Init(*this);
    for (const TagItem& item : _passiveTags)
        if (item.enabled) AddTag(item.tag);
}

void GameplayAttributes::OnEnabled()
{
    // Also starts effects that were added while the component was not live. A duration begins
    // anew: an effect of 10 seconds that was disabled after 4 gets 10 again.
    ActivateAll([](const GameplayEffect&) { return true; });
}

void GameplayAttributes::OnFirstFrame()
{
    for (const auto& skill : _passiveAbilities) AddEffects(skill->CreateAbilityEffects(0, this));
}

void GameplayAttributes::OnDisabled() { DeactivateAll(); }

// ---- Attributes

void GameplayAttributes::Registrate(Attribute attribute, std::shared_ptr<BuffVariable> variable)
{
    // `Find` returns the first match, so a second variable for the same attribute could never be
    // reached.
    for (const Variable& known : _vars)
        if (known.attribute == attribute) throw std::logic_error(TextOfKey(attribute) + " is registered twice");
    _vars.push_back({attribute, std::move(variable)});
}

Ref<BuffVariable> GameplayAttributes::Find(Attribute attribute)
{
    if (attribute == Attribute::None) return nullptr;
    if (!std::exchange(_isInit, true)) // somebody may ask before this component has woken
        if (auto* const initializer = GetComponent<IAtributesInit>()) initializer->Init(*this);
    for (const Variable& known : _vars)
        if (known.attribute == attribute) return known.variable.get();
    Log::Error("The actor has no attribute " + TextOfKey(attribute), this);
    return nullptr;
}

void GameplayAttributes::SetLockRecalculate(bool isLocked)
{
    for (const Variable& known : _vars) known.variable->SetLockRecalculate(isLocked);
}

void GameplayAttributes::RecalculateDirtyVars()
{
    for (const Variable& known : _vars) known.variable->RecalculateIfDirty();
}

// ---- Effects

void GameplayAttributes::AddEffect(std::shared_ptr<GameplayEffect> effect)
{
    if (!effect || !effect->CanApply(*this)) return;
    // The effect starts before it joins the list, so its search for older effects with the same
    // stacking tag doesn't meet itself here.
    if (IsLive()) effect->SetEnabled(true, *this);
    _effects.push_back(effect);
    onEffectAdded(*effect);
}

void GameplayAttributes::AddEffects(const GameplayEffects& effects)
{
    for (const auto& effect : effects) AddEffect(effect);
}

void GameplayAttributes::RemoveEffect(const GameplayEffect& effect)
{
    RemoveWhere([&](const auto& hosted) { return hosted.get() == &effect; });
}

void GameplayAttributes::RemoveEffects(const Object& source)
{
    RemoveWhere([&](const auto& hosted) { return hosted->source == &source; });
}

void GameplayAttributes::RemoveEffects(const GameplayEffects& effects)
{
    RemoveWhere([&](const auto& hosted) { return std::find(effects.begin(), effects.end(), hosted) != effects.end(); });
}

/// From the newest to the oldest. What they do when they end may remove others.
template <class Match> void GameplayAttributes::RemoveWhere(const Match& match)
{
    // The copy keeps each effect alive through its own end. Erasing comes before switching off, so
    // a removal that starts in `Deactivate` no longer finds the effect; one that is already gone
    // erases 0 and is skipped.
    const GameplayEffects hosted = _effects;
    for (auto effect = hosted.rbegin(); effect != hosted.rend(); ++effect)
        if (match(*effect) && std::erase(_effects, *effect) > 0) (*effect)->SetEnabled(false, *this);
}

void GameplayAttributes::ReplaceEffects(const GameplayEffects& oldEffects, const GameplayEffects& newEffects)
{
    {
        // Unlocks at the end of the inner block, even if an effect throws. The recalculation must
        // come after that, or the variables would still be locked.
        struct Lock {
            GameplayAttributes& attributes;
            explicit Lock(GameplayAttributes& attributes) : attributes(attributes)
            {
                attributes.SetLockRecalculate(true);
            }
            ~Lock() { attributes.SetLockRecalculate(false); }
        } lock(*this);
        RemoveEffects(oldEffects);
        AddEffects(newEffects);
    }
    RecalculateDirtyVars();
}

GameplayEffects GameplayAttributes::GetEffectsByStackingTag(GameplayTag tag) const
{
    GameplayEffects found;
    std::copy_if(_effects.begin(), _effects.end(), std::back_inserter(found),
                 [tag](const auto& effect) { return effect->stackingTag == tag; });
    return found;
}

void GameplayAttributes::SetEneableAllGameplayEffects(bool value)
{
    if (!value) return DeactivateAll();
    ActivateAll([](const GameplayEffect& effect) {
        std::vector<const Buff*> buffs;
        effect.FindBuffs(buffs);
        // `none_of` is true for an empty list, so effects without buffs are switched on too.
        return std::none_of(buffs.begin(), buffs.end(),
                            [](const Buff* buff) { return buff->attribute() == Attribute::MaxHealth; });
    });
}

/// An effect that begins may end others that have not begun yet.
void GameplayAttributes::ActivateAll(const std::function<bool(const GameplayEffect&)>& isIncluded)
{
    for (const auto& effect : GameplayEffects(_effects))
        if (isIncluded(*effect) && std::find(_effects.begin(), _effects.end(), effect) != _effects.end())
            effect->SetEnabled(true, *this);
}

void GameplayAttributes::DeactivateAll()
{
    for (const auto& effect : GameplayEffects(_effects)) effect->SetEnabled(false, *this);
}

void GameplayAttributes::EvaluateVars(const AttributeVars& vars, const GameplayTags& sourceTags) const
{
    for (const auto& effect : _effects)
        if (const auto* universal = dynamic_cast<const UniversalEffect*>(effect.get()))
            universal->EvaluateVars(vars, sourceTags);
}

// ---- Tags

void GameplayAttributes::AddTag(GameplayTag tag)
{
    if (_tags[tag]++ == 0) RaiseTagsChanged();
}

void GameplayAttributes::RemoveTag(GameplayTag tag)
{
    // The count may fall below 0. If an effect takes away an absent tag, the count is -1; one
    // `AddTag` makes it 0, so the actor still lacks the tag, and it appears (0 to 1) when the
    // effect ends and gives it back.
    if (--_tags[tag] == 0) RaiseTagsChanged();
}

void GameplayAttributes::RaiseTagsChanged()
{
    onTagsChanged();
    _tagsDirty = true;
}

void GameplayAttributes::OnFrame()
{
    // The flag is cleared first, so a tag change made by a listener leads to another call in a
    // later frame.
    if (std::exchange(_tagsDirty, false)) onTagsChangedDeffered();
}

bool GameplayAttributes::HasTag(GameplayTag tag) const
{
    const auto found = _tags.find(tag);
    return found != _tags.end() && found->second > 0;
}

bool GameplayAttributes::HasTags(const GameplayTags& tags) const
{
    // True for an empty list, as is `IsExcludedTags`, so an effect without conditions isn't held
    // back.
    return std::all_of(tags.begin(), tags.end(), [this](GameplayTag tag) { return HasTag(tag); });
}

bool GameplayAttributes::IsExcludedTags(const GameplayTags& tags) const
{
    return std::none_of(tags.begin(), tags.end(), [this](GameplayTag tag) { return HasTag(tag); });
}
