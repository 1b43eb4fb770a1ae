#pragma once

#include "engine/object/Object.hpp"
#include "engine/time/Tween.hpp"
#include <memory>

/// One step of a `TweeningSequence`: a `TweeningScale` or a `TweeningFade`.
class ITweening : public Object {
public:
    virtual float Delay() const = 0; ///< seconds before each of its tweens
    virtual std::vector<Tween> Play() = 0;
    /// Brings it back to how it was at the last `Play`.
    virtual std::vector<Tween> Reset() = 0;
    /// Puts it out of sight, at once.
    virtual void ResetToZero() = 0;
};

/// Authored steps that begin one after the other, each its delay after the beginning of the one before.
class TweeningSequence final : public Object {
public:
    DESCRIBED(TweeningSequence);

    void Play();
    /// Takes them back, the last one first.
    void Reset();

private:
    void Run(std::vector<Tween> (ITweening::*start)(), const std::vector<std::shared_ptr<ITweening>>& steps) const;

    bool _resetToZeroOnPlay = false;
    std::vector<std::shared_ptr<ITweening>> _sequence;
};
