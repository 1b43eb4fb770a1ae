#pragma once

#include "engine/object/Object.hpp"
#include "engine/time/Tween.hpp"
#include <memory>

/// One step of a `TweeningSequence`: a `TweeningScale` or a `TweeningFade`.
class ITweening : public Object {
public:
    /// Seconds from the start of the previous tween until a tween of this step starts.
    virtual float Delay() const = 0;
    virtual std::vector<Tween> Play() = 0;
    /// Brings the animated element back to its state before the last `Play`.
    virtual std::vector<Tween> Reset() = 0;
    /// Hides the animated element at once.
    virtual void ResetToZero() = 0;
};

/// Starts authored steps one after the other. A step may start while the previous one still runs: see `Delay`.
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
