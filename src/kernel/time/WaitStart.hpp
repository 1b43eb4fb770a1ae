#pragma once
#include "engine/object/Object.hpp"
#include "kernel/time/Timestamps.hpp"

/// The moment at which a wait began, by the device's clock: so the wait goes on while the game is closed. If the clock
/// was ahead then, the wait begins anew as soon as the clock is right.
class WaitStart final : public Object {
public:
    WaitStart();
    std::string DebugName() const override { return "WaitStart"; }

    void operator=(double moment); ///< seconds since 1970; 0 = there is no wait
    operator double() const { return _moment; }
    /// Seconds until a wait of this length is over; negative after its end.
    double TimeLeft(double length) const { return _moment + length - Timestamps::GetTimestamp(); }

    // As some saves hold it; empty = there is no wait
    void Read(std::string_view text);
    std::string Write() const;

private:
    double _moment = 0;
};
