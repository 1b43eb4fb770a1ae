#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

/// Sums of amounts that stay at the largest or smallest number instead of overflowing.
struct Amount {
    static int Add(int amount, int change) { return Clamp(std::int64_t(amount) + change); }
    static int Subtract(int amount, int change) { return Clamp(std::int64_t(amount) - change); }

private:
    static int Clamp(std::int64_t sum)
    {
        using Limits = std::numeric_limits<int>;
        return int(std::clamp<std::int64_t>(sum, Limits::min(), Limits::max()));
    }
};
