#pragma once
#include <cstdint>

/// The values that `Time` returns. The running game sets them every frame; a test may set them itself.
class Clock {
public:
    static constexpr double longestFrame = 0.1; ///< seconds; a longer frame is cut to this: the game then runs slower
    static constexpr double step = 0.02;        ///< seconds from one physics step to the next
    /// Waits may end this many seconds early. A wait of 0.1f is a little longer than five frames of 0.02 s, and would
    /// otherwise take six.
    static constexpr double tolerance = 1e-5;

    double now = 0, unscaled = 0, real = 0, utc = 0;
    double delta = 0, unscaledDelta = 0, realDelta = 0;
    double sceneLoaded = 0; ///< what `now` was when the scene was loaded
    float scale = 1;
    std::uint64_t frame = 0;

    void Advance(double realSeconds);
    /// To be called in a loop: returns true once for each physics step that is due in this frame, then false.
    bool TakeStep();
    /// How much of the next physics step has passed already: 0 to 1.
    float GetShareOfStep() const { return float(_untilSteps / step); }

private:
    double _untilSteps = 0;
};
