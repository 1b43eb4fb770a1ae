#pragma once
#include "engine/object/Routine.hpp"
#include "items/attributes/BuffVariable.hpp"

/// Counts the time until an ability can be used again.
class AbilityCooldownComponent final : public Object {
public:
    bool isCooldown = false;
    Ref<BuffVariable> multiplier; ///< of the time; none = 1

    AbilityCooldownComponent(float baseSeconds, std::function<void()> onCooldownComplete)
        : _baseValue(baseSeconds), _onCooldownCompleteCallback(std::move(onCooldownComplete))
    {}

    void Cooldown();
    /// The time stands still from now on.
    void Dispose();

    float GetCooldownTime() const { return multiplier ? _baseValue * multiplier->value() : _baseValue; }
    float Timer() const { return _timer; } ///< seconds of the current cooldown
    Event<float> OnCooldownChanged;        ///< each frame: the share that has passed; at the end maybe above 1
    Event<> OnCooldownComplete;

private:
    Routine Run();

    float _baseValue;
    std::function<void()> _onCooldownCompleteCallback;
    RoutineId _timerRoutine = 0;
    float _timer = 0;
};
