#pragma once
#include "engine/time/Tween.hpp"

/// Tweens one after the other or side by side. Put it together in one go; it then plays as a single tween:
///     Sequence(*this).Append(Tween::Scale(icon, 1.2f, 0.1f)).Append(Tween::Scale(icon, 1, 0.2f)).Repeat(3);
class Sequence : public Tween {
public:
    Sequence() = default; ///< no sequence
    explicit Sequence(const Object& target);

    Sequence& Append(const Tween& tween);                ///< after all others
    Sequence& Join(const Tween& tween);                  ///< begins together with the tween added last
    Sequence& Insert(float seconds, const Tween& tween); ///< begins at this time of the sequence
    Sequence& Wait(float seconds);                       ///< after all others
    Sequence& Then(std::function<void()> action);        ///< after all others; not called when playing backwards
    Sequence& At(float seconds, std::function<void()> action);

private:
    class State;
    State& GetState();
};
