#pragma once
#include "engine/object/Routine.hpp"
#include "items/attributes/BuffVariable.hpp"

/// Counts the time until an ability can be used again.
class AbilityCooldownComponent final : public Object {
public:
    bool isCooldown = false;
    Ref<BuffVariable> multiplier; ///< factor for the cooldown; none = 1

    AbilityCooldownComponent(float baseSeconds, std::function<void()> onCooldownComplete)
        : _baseValue(baseSeconds), _onCooldownCompleteCallback(std::move(onCooldownComplete))
    {}

    void Cooldown();
    /// Stops the countdown for good.
    void Dispose();

    float GetCooldownTime() const { return multiplier ? _baseValue * multiplier->value() : _baseValue; }
    float Timer() const { return _timer; } ///< seconds since the cooldown began
    /// Raised in each frame, with the share of the time that has passed. The last share may be above 1.
    Event<float> OnCooldownChanged;
    Event<> OnCooldownComplete;

private:
    Routine Run();

    float _baseValue;
    std::function<void()> _onCooldownCompleteCallback;
    RoutineId _timerRoutine = 0;
    float _timer = 0;
};
