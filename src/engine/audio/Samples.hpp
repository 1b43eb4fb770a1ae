#pragma once
#include <cstdint>
#include <vector>

/// A finished sound. It never changes, so every thread may read it.
struct Samples {
    struct Frame {
        std::int16_t left, right;
    };
    int rate; ///< frames a second
    std::vector<Frame> frames;
};
