#pragma once
#include "engine/time/Tween.hpp"

/// Plays tweens one after the other or side by side, as if they were a single tween. Add all of them in one statement:
///     Sequence(*this).Append(Tween::Scale(icon, 1.2f, 0.1f)).Append(Tween::Scale(icon, 1, 0.2f)).Repeat(3);
class Sequence : public Tween {
public:
    Sequence() = default; ///< a handle without a sequence
    explicit Sequence(const Object& target);

    Sequence& Append(const Tween& tween);                ///< the tween begins when all tweens so far have ended
    Sequence& Join(const Tween& tween);                  ///< the tween begins together with the one added last
    Sequence& Insert(float seconds, const Tween& tween); ///< the tween begins at this time of the sequence
    Sequence& Wait(float seconds);                       ///< adds a pause at the end
    /// Calls `action` when all tweens added so far have ended. A sequence that runs backwards leaves this out.
    Sequence& Then(std::function<void()> action);
    Sequence& At(float seconds, std::function<void()> action);

private:
    class State;
    State& GetState();
};
