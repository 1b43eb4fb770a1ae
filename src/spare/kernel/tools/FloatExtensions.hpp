#pragma once
#include <span>

class FloatExtensions {
public:
    static bool WithinRange(float value, float min, float max) { return min <= value && value <= max; }
    /// In which of the ranges that lie end to end from 0 on, with these widths; -1 when in none.
    static int WithinIncrementalRange(float value, std::span<const float> widths)
    {
        float start = 0;
        for (std::size_t i = 0; i < widths.size(); start += widths[i++])
            if (WithinRange(value, start, start + widths[i])) return int(i);
        return -1;
    }
};
