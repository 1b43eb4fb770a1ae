#pragma once
#include "engine/math/Interpolation.hpp"
#include <random>

/// Random numbers that are the same in every run, so that a model always looks the same.
class FixedRandom {
public:
    explicit FixedRandom(int seed = 0) : _generator(unsigned(seed + 1))
    {
        _generator.discard(10); // the first numbers of neighbouring seeds are much alike
    }
    float Between(float low, float high)
    {
        return Lerp(low, high, float(_generator() - _generator.min()) / float(_generator.max() - _generator.min()));
    }

private:
    std::minstd_rand _generator;
};
