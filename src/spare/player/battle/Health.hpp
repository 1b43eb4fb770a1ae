#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

/// A character's health.
class Health {
public:
    DESCRIBED(Health);
    Health() = default;
    explicit Health(float start) : Health(start, start) {}
    Health(float current, float max) : _current(current), _max(max) {}

    Event<float> onHealthChanged;
    Event<> onZeroHealth; ///< raised at each hit after which no health is left

    float max() const { return _max; }
    float current() const { return _current; }
    bool isZero() const { return _current == 0; }
    bool isMax() const { return _current == _max; }
    float normalized() const { return _max > 0 ? _current / _max : 0; }

    /// Returns how much health was really lost.
    float Take(float amount);
    void Heal(float amount);
    /// Restores full health without raising an event.
    void SetMax() { _current = _max; }

private:
    float _current = 0, _max = 0;
};
