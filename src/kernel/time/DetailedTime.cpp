/*
 * Converts between parts and plain seconds, and describes the parts as fields.
 */
#include "kernel/time/DetailedTime.hpp"

DESCRIBE(DetailedTime) { FIELDS(hour, min, sec); }

int DetailedTime::Time() const { return std::max(hour, 0) * 3600 + std::max(min, 0) * 60 + sec; }

DetailedTime DetailedTime::GetDetailedTime(int seconds)
{
    // A negative span stays whole in `sec`, the one part that `Time` lets be negative, so -5 comes
    // back as -5.
    if (seconds < 0) return {0, 0, seconds};
    return {seconds / 3600, seconds / 60 % 60, seconds % 60};
}
