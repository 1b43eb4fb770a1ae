/*
 * Copies authored effects for an actor and guards their switching, so that `Activate` and
 * `Deactivate` run only on a real change of state.
 */
#include "items/effects/GameplayEffect.hpp"
#include "kernel/collections/DeepCopyExtensions.hpp"

DESCRIBE(GameplayEffect) {}

GameplayEffects GameplayEffect::Copy(const GameplayEffects& authored, const Object& source)
{
    GameplayEffects effects = DeepCopyExtensions::DeepCopy(authored);
    for (const auto& effect : effects) effect->source = &source;
    return effects;
}

void GameplayEffect::SetEnabled(bool value, GameplayAttributes& attrs)
{
    if (value == _enabled) return;
    value ? Activate(attrs) : Deactivate(attrs);
    // Set last: during `Activate`, `IsEnabled` still returns false.
    _enabled = value;
}
