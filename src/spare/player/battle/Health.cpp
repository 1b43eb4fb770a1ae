/*
 * Stores the new value before raising an event, so listeners read the health as it is after the
 * change.
 */
#include "spare/player/battle/Health.hpp"

DESCRIBE(Health) { FIELDS(_current, _max); }

float Health::Take(float amount)
{
    if (amount <= 0) return 0;
    // A hit of 30 on 20 health takes and returns 20.
    const float lost = std::min(_current, amount);
    _current -= lost;
    onHealthChanged(_current);
    if (_current <= 0) onZeroHealth();
    return lost;
}

void Health::Heal(float amount)
{
    if (amount <= 0) return;
    _current = std::min(_current + amount, _max);
    onHealthChanged(_current);
}
