#pragma once

#include "engine/object/Object.hpp"
#include "engine/time/Tween.hpp"
#include <memory>

/// One step of a `TweeningSequence`: a `TweeningScale` or a `TweeningFade`.
class ITweening : public Object {
public:
    virtual float Delay() const = 0; ///< seconds before each of its tweens
    virtual std::vector<Tween> Play() = 0;
    /// Brings the animated element back to its state before the last `Play`.
    virtual std::vector<Tween> Reset() = 0;
    /// Hides the animated element at once.
    virtual void ResetToZero() = 0;
};

/// Plays authored steps one after the other. Each step has a delay, counted from the beginning of the step before it.
class TweeningSequence final : public Object {
public:
    DESCRIBED(TweeningSequence);

    void Play();
    /// Resets all steps, the last one first.
    void Reset();

private:
    void Run(std::vector<Tween> (ITweening::*start)(), const std::vector<std::shared_ptr<ITweening>>& steps) const;

    bool _resetToZeroOnPlay = false;
    std::vector<std::shared_ptr<ITweening>> _sequence;
};
