/*
 * Runs the cooldown as a routine that adds up frame times, reports the share passed, and at the
 * end frees the ability and tells the callback and the listeners.
 */
#include "spare/items/AbilityCooldownComponent.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Guard.hpp"
#include "engine/time/Time.hpp"

void AbilityCooldownComponent::Cooldown()
{
    // A call during a running cooldown changes nothing; the time does not begin anew.
    if (!std::exchange(isCooldown, true)) _timerRoutine = StartRoutine(*this, Run());
}

Routine AbilityCooldownComponent::Run()
{
    // The length is read again in each pass, so a changed multiplier also counts for a running
    // cooldown. A length of 0 skips the loop and completes without reporting a share.
    for (_timer = 0; _timer < GetCooldownTime(); co_await NextFrame{}) {
        _timer += Time::Delta();
        OnCooldownChanged.RaiseGuarded(_timer / GetCooldownTime());
    }
    // Cleared before the callback and the event, so that either can begin the next cooldown.
    isCooldown = false;
    if (_onCooldownCompleteCallback) Guard(*this, _onCooldownCompleteCallback);
    OnCooldownComplete.RaiseGuarded();
}

void AbilityCooldownComponent::Dispose() { Engine::Get().routines.Stop(_timerRoutine); }
