/*
 * Passes a pulse on to the listeners only while the shared switch is on.
 */
#include "sdk/Haptics.hpp"
#include "engine/Engine.hpp"

Haptics& Haptics::Get() { return Engine::Get().Shared<Haptics>(); }
bool Haptics::IsOn() { return Get()._isOn; }
void Haptics::SetOn(bool value) { Get()._isOn = value; }

void Haptics::Pulse(Strength strength)
{
    if (IsOn()) onPulse(strength);
}
