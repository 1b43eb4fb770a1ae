#pragma once
#include <chrono>

/// Measures how long work takes. It runs from the start, whatever the game's clock does.
class Stopwatch {
public:
    double Milliseconds() const { return std::chrono::duration<double, std::milli>(Clock::now() - _start).count(); }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point _start = Clock::now();
};
