#pragma once
#include <span>

class FloatExtensions {
public:
    static bool WithinRange(float value, float min, float max) { return min <= value && value <= max; }
    /// The index of the range that contains the value; -1 if none does. The ranges have these widths and follow each
    /// other, starting at 0.
    static int WithinIncrementalRange(float value, std::span<const float> widths)
    {
        float start = 0;
        for (std::size_t i = 0; i < widths.size(); start += widths[i++])
            if (WithinRange(value, start, start + widths[i])) return int(i);
        return -1;
    }
};
