#pragma once
#include "engine/time/Tween.hpp"

/// Tweens one after the other or side by side. It is put together at once and then goes as one tween:
///     Sequence(*this).Append(Tween::Scale(icon, 1.2f, 0.1f)).Append(Tween::Scale(icon, 1, 0.2f)).Repeat(3);
class Sequence : public Tween {
public:
    Sequence() = default; ///< no sequence
    explicit Sequence(const Object& target);

    Sequence& Append(const Tween& tween);                ///< after all others
    Sequence& Join(const Tween& tween);                  ///< beside the one added last
    Sequence& Insert(float seconds, const Tween& tween); ///< at this time
    Sequence& Wait(float seconds);                       ///< after all others
    Sequence& Then(std::function<void()> action);        ///< after all others; not on the way back
    Sequence& At(float seconds, std::function<void()> action);

private:
    class State;
    State& GetState();
};
