/*
 * Keeps the enabled flag of a behaviour, which decides whether its updates run.
 */
#include "kernel/services/Behaviour.hpp"

DESCRIBE(Behaviour) {}

void Behaviour::SetEnabled(bool value)
{
    if (value == _enabled) return;
    value ? Enter() : Exit();
    // Changed last, so during Enter and Exit `IsEnabled` still gives the old value.
    _enabled = value;
}

void Behaviour::Run()
{
    if (_enabled) Update();
}
