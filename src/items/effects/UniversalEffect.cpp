/*
 * Applies buffs and tags to an actor and takes them back as his tags change. `_isActive` spans the
 * time from `Activate` to `Deactivate`; within it, `_enable` tells whether the changes are applied
 * at the moment. `CheckState` compares the actor's tags with the conditions and calls `SetApplied`
 * only when the answer has changed.
 */
#include "items/effects/UniversalEffect.hpp"
#include "engine/math/Random.hpp"
#include "items/attributes/GameplayAttributes.hpp"

DESCRIBE(UniversalEffect::Tags) { FIELDS(selfTags, added, removed, requireTags, ignoreTargs); }
DESCRIBE(UniversalEffect::Application) { FIELDS(chanceToApplyToTarget, requireTags, ignoreTargs); }
DESCRIBE(UniversalEffect::Staking) { FIELDS(tag); }
DESCRIBE(UniversalEffect)
{
    FIELDS(_dirationType, _duration, _durationMagnitude, _durationModifier, _buffs, _tags, _application, _staking,
           _stackLength);
}

bool UniversalEffect::CanApply(GameplayAttributes& attrs)
{
    return Random::Range(0.0f, 1.0f) < _application.chanceToApplyToTarget && attrs.HasTags(_application.requireTags) &&
           attrs.IsExcludedTags(_application.ignoreTargs);
}

void UniversalEffect::Activate(GameplayAttributes& attrs)
{
    _attrs = &attrs;
    _isActive = true;
    _enable = false;
    stackingTag = _staking.tag;
    if (stackingTag != GameplayTag::None) {
        GameplayEffects older = attrs.GetEffectsByStackingTag(stackingTag);
        // When a disabled actor is enabled again, this effect is already in his list and would
        // otherwise remove itself.
        std::erase_if(older, [this](const auto& effect) { return effect.get() == this; });
        attrs.RemoveEffects(older);
    }
    CheckState();
    attrs.onTagsChanged.Add(this, &UniversalEffect::OnTagsChanged);
    // Only `HasDuration` sets a timer; the other types last until something removes them.
    if (_dirationType == DirationType::HasDuration)
        _ending = attrs.DelayCall(_duration, [this] { _attrs->RemoveEffect(*this); });
}

void UniversalEffect::Deactivate(GameplayAttributes& attrs)
{
    _isActive = false;
    attrs.StopRoutine(std::exchange(_ending, 0));
    attrs.onTagsChanged.Remove(this, &UniversalEffect::OnTagsChanged);
    // Undoes only what was applied. Otherwise the tag counts would drift, for example from 0 to -1
    // for an added tag.
    if (std::exchange(_enable, false)) SetApplied(false);
}

/// A change of tags that ends this effect is still told to it.
void UniversalEffect::OnTagsChanged()
{
    if (_isActive && !_ignoreTagChanged) CheckState();
}

void UniversalEffect::CheckState()
{
    const bool canEnable = _attrs->HasTags(_tags.requireTags) && _attrs->IsExcludedTags(_tags.ignoreTargs);
    if (canEnable != std::exchange(_enable, canEnable)) SetApplied(canEnable);
}

void UniversalEffect::SetApplied(bool isApplied)
{
    // The tags changed here raise `onTagsChanged` at once. Without the flag, an effect that adds a
    // tag from its own `ignoreTargs` would switch itself off halfway through.
    _ignoreTagChanged = true;
    for (const GameplayTag tag : _tags.added) isApplied ? _attrs->AddTag(tag) : _attrs->RemoveTag(tag);
    for (const GameplayTag tag : _tags.removed) isApplied ? _attrs->RemoveTag(tag) : _attrs->AddTag(tag);
    _ignoreTagChanged = false;
    for (const Buff& buff : _buffs) isApplied ? buff.Activate(*_attrs) : buff.Diactivate(*_attrs);
}

bool UniversalEffect::HasAllSelfTags(const GameplayTags& tags) const
{
    return GameplayTagExtension::HasAllTags(_tags.selfTags, tags);
}

// ---- Numbers

void UniversalEffect::ApplyMagnitudes(const LevelMagnitude& magnitudes)
{
    _duration = magnitudes.Apply(_duration, _durationMagnitude);
    // The modifier works on the duration already scaled by level, and it reads the buffs of
    // `owner`, which must be set by now.
    _duration = MagnitudeModifierExtension::ApplyModifier(_duration, _durationModifier, owner.Get());
    for (Buff& buff : _buffs)
        if (const auto number = magnitudes.TryFind(buff.magnitude())) buff.ApplyMultiplier(*number);
}

void UniversalEffect::ApplyMultiplier(float multiplier)
{
    _duration *= multiplier;
    for (Buff& buff : _buffs) buff.ApplyMultiplier(multiplier);
}

void UniversalEffect::SetCurrentStackLength(int length)
{
    // A length of 3 with a `_stackLength` of 2 gives a factor of 1.5; without the casts it would
    // be 1. A negative length is ignored.
    if (length >= 0 && length != _stackLength) ApplyMultiplier(float(length) / float(_stackLength));
}

void UniversalEffect::EvaluateVars(const AttributeVars& vars, const GameplayTags& sourceTags) const
{
    if (!_enable) return;
    for (const Buff& buff : _buffs) buff.Evaluate(vars, sourceTags);
}

void UniversalEffect::EvaluateVarsWithMagnitudes(const AttributeVars& vars,
                                                 const std::vector<LevelMagnitude>& levelMagnitudes, int level) const
{
    // Throws if `level` is outside the list. Unlike `EvaluateVars`, this doesn't need the effect
    // to be applied.
    const LevelMagnitude& numbers = levelMagnitudes.at(level);
    for (const Buff& buff : _buffs)
        if (const auto value = numbers.TryFind(buff.magnitude())) buff.EvaluateWithMagnitudeValue(vars, *value);
}
