#pragma once
#include "engine/math/Vector2.hpp"
#include <cstdint>
#include <random>

/// The one source of chance in the game; a test seeds it and gets the same game again.
class Random {
public:
    static void Seed(std::uint32_t seed);
    static float Range(float low, float high);
    /// At least `low`, and less than `high`. When `high` is not above `low`: `low`.
    static int Range(int low, int high);
    static Vector2 InsideCircle(); ///< of radius 1, everywhere equally likely

private:
    static std::uint32_t Next();
    std::mt19937 _generator{std::random_device()()};
};
