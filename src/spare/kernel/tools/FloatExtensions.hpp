#pragma once
#include <span>

class FloatExtensions {
public:
    static bool WithinRange(float value, float min, float max) { return min <= value && value <= max; }
    /// Widths of 2 and 3 make the ranges 0 to 2 and 2 to 5. Returns the index of the range that contains the value, or
    /// -1.
    static int WithinIncrementalRange(float value, std::span<const float> widths)
    {
        float start = 0;
        for (std::size_t i = 0; i < widths.size(); start += widths[i++])
            if (WithinRange(value, start, start + widths[i])) return int(i);
        return -1;
    }
};
