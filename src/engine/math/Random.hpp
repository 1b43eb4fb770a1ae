#pragma once
#include "engine/math/Vector2.hpp"
#include <cstdint>
#include <random>

/// The one source of chance in the game; a test seeds it and gets the same game again.
class Random {
public:
    static void Seed(std::uint32_t seed);
    static float Range(float low, float high);
    /// Returns a number from `low` to `high` - 1, or `low` when `high` is not above it.
    static int Range(int low, int high);
    static Vector2 InsideCircle(); ///< a point in a circle of radius 1; all points are equally likely

private:
    static std::uint32_t Next();
    std::mt19937 _generator{std::random_device()()};
};
