#pragma once
#include "engine/time/Tween.hpp"

/// Plays tweens one after the other or side by side, as if they were a single tween. Add all of them in one statement:
///     Sequence(*this).Append(Tween::Scale(icon, 1.2f, 0.1f)).Append(Tween::Scale(icon, 1, 0.2f)).Repeat(3);
class Sequence : public Tween {
public:
    Sequence() = default; ///< no sequence
    explicit Sequence(const Object& target);

    Sequence& Append(const Tween& tween);                ///< begins when all tweens so far have ended
    Sequence& Join(const Tween& tween);                  ///< begins together with the tween added last
    Sequence& Insert(float seconds, const Tween& tween); ///< begins at this time of the sequence
    Sequence& Wait(float seconds);                       ///< adds a pause at the end
    Sequence& Then(std::function<void()> action); ///< called when all tweens so far have ended, unless played backwards
    Sequence& At(float seconds, std::function<void()> action);

private:
    class State;
    State& GetState();
};
