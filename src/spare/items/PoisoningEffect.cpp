/*
 * Keeps the seconds left for each dose and turns the number of doses into changes of two
 * attributes. `Spec::Apply` finds or adds the effect on the target and puts doses into its list.
 * `WearOff` shortens them in each frame and calls `ApplyModificators` when their number has
 * changed. `_cacheCount` is the number the attributes already reflect, so only the difference is
 * applied.
 */
#include "spare/items/PoisoningEffect.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/skills/CharacterSkill.hpp"

DESCRIBE(PoisoningEffect)
{
    FIELDS(_stackLength, _damageResistance, _duration, _durationModifier, _damageResistanceAttribute,
           _stackLengthAttribute);
}
DESCRIBE(PoisoningEffect::Spec) { FIELDS(_source, _stackCount, _stackCountMagnitude); }

void PoisoningEffect::Activate(GameplayAttributes& attrs)
{
    _attrs = &attrs;
    _list.clear();
    _wearingOff = Engine::Get().routines.Start(*this, &attrs.Owner(), WearOff());
}

void PoisoningEffect::Deactivate(GameplayAttributes&)
{
    Engine::Get().routines.Stop(_wearingOff);
    _list.clear();
    // `_cacheCount` is 0 by the time the call runs, so the whole share is taken back: after 4
    // doses at 0.05 the resistance changes by -0.2.
    ApplyModificators(std::exchange(_cacheCount, 0));
}

void PoisoningEffect::AddStacks(int count, float duration)
{
    // A negative count adds nothing. New doses go to the end, which keeps the oldest at the front.
    _list.insert(_list.end(), std::max(count, 0), duration);
    const int surplus = GetStackCount() - _stackLength;
    // With a limit of 30, 28 doses present and 5 added, the surplus is 3 and the first three go.
    if (surplus > 0) _list.erase(_list.begin(), _list.begin() + surplus);
}

float PoisoningEffect::CalculateDuration(Object* owner) const
{
    return MagnitudeModifierExtension::ApplyModifier(_duration, _durationModifier, owner);
}

Routine PoisoningEffect::WearOff()
{
    while (true) {
        co_await NextFrame{};
        for (float& seconds : _list) seconds -= Time::Delta();
        std::erase_if(_list, [](float seconds) { return seconds <= 0; });
        // Doses added by `AddStacks` reach the attributes here, not at once. One lost and one
        // gained in the same frame cancel out and change nothing.
        if (GetStackCount() != _cacheCount) ApplyModificators(std::exchange(_cacheCount, GetStackCount()));
    }
}

void PoisoningEffect::ApplyModificators(int oldCount)
{
    // Shifts the additive part instead of setting it, so what others added remains. Going from 3
    // to 5 doses at 0.05 adds 0.1.
    if (const Ref resistance = _attrs->Find(_damageResistanceAttribute))
        resistance->SetAdditive(resistance->additive() + _damageResistance * float(_cacheCount - oldCount));
    if (const Ref count = _attrs->Find(_stackLengthAttribute)) count->SetBaseValue(float(_cacheCount));
}

void PoisoningEffect::Spec::Apply(GameplayAttributes& target, Object* owner) const
{
    // A poison already on the target is used again, so doses from several sources gather in one
    // list under one limit.
    if (!target.FindEffect<PoisoningEffect>())
        for (const auto& effect : _source->CreateAbilityEffects(0, owner))
            if (dynamic_cast<PoisoningEffect*>(effect.get())) {
                target.AddEffect(effect);
                break;
            }
    // Searched again, because the effect may have been added just now. It is still missing if the
    // skill creates no poison.
    auto* const poison = target.FindEffect<PoisoningEffect>();
    if (!poison) throw std::logic_error(_source->name + " has no poison");
    poison->AddStacks(_stackCount, poison->CalculateDuration(owner));
}

void PoisoningEffect::Spec::ApplyMagnitudes(const LevelMagnitude& magnitudes)
{
    // The result replaces the count, so another call starts from the number already adjusted.
    _stackCount = magnitudes.ApplyIntRound(_stackCount, _stackCountMagnitude);
}
