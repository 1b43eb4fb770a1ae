#pragma once
#include <cstdint>

/// What `Time` reads. The running game sets it every frame; a test may set all of it.
class Clock {
public:
    static constexpr double longestFrame = 0.1; ///< seconds; slower machines play in slow motion
    static constexpr double step = 0.02;        ///< seconds of a physics step
    /// Waits may end this much early: 0.1f is a little more than five frames of 0.02 s, but must be over after five.
    static constexpr double tolerance = 1e-5;

    double now = 0, real = 0, utc = 0;
    double delta = 0, realDelta = 0;
    double sceneLoaded = 0; ///< what `now` was when the scene was loaded
    float scale = 1;
    std::uint64_t frame = 0;

    void Advance(double realSeconds);
    /// Takes the next physics step that is due in this frame; false when none is left.
    bool TakeStep();
    /// How much of the next physics step has passed already: 0 to 1.
    float GetShareOfStep() const { return float(_untilSteps / step); }

private:
    double _untilSteps = 0;
};
