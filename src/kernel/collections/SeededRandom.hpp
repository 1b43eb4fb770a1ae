#pragma once
#include <array>
#include <cstdint>

/// Random numbers that only depend on the seed: they are the same on every device and in every version of the game.
class SeededRandom {
public:
    explicit SeededRandom(int seed);
    int NextSample(); ///< 0 to 2147483646
    /// 0 (included) to `limit` (excluded).
    int Next(int limit);

private:
    std::array<std::int32_t, 56> _table{}; ///< the first number is not used
    int _first = 0, _second = 21;
};
