#pragma once
#include <chrono>

/// Measures real time since its construction, for finding out how long work takes.
class Stopwatch {
public:
    double Milliseconds() const { return std::chrono::duration<double, std::milli>(Clock::now() - _start).count(); }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point _start = Clock::now();
};
