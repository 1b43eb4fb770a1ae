#pragma once
#include <string>
#include <string_view>

/// Moments as saves hold them, so that progress runs on while the game is closed: seconds since 1970-01-01 UTC with a
/// fraction, and the same as text.
class Timestamps {
public:
    static double GetTimestamp(float addSeconds = 0);
    static std::string GetTimestampString(float addSeconds = 0);
    /// Negative when the moment lies ahead.
    static float SecondsPassedFromTimestamp(double timestamp);
    /// -1 when the text is no number.
    static float SecondsPassedFromTimestamp(std::string_view timestamp);
    /// Mends a moment that was noted: one that lies ahead comes from a time at which the clock was wrong, and becomes
    /// now. To be called when its record is read, and wherever it is counted, as the clock may be set while he plays.
    /// `span`: of an end, the seconds that were set; it lies no further ahead.
    static void Correct(double& timestamp, float span = 0);
    static void Correct(std::string& timestamp);
    /// Whether a record may hold this text: it is empty, or a moment that a clock can show.
    static bool IsSound(std::string_view timestamp);
    /// Whether a record may hold this number as a moment or a span; 0 stands for none.
    static bool IsSound(double seconds);
    /// Seconds; so far apart are two moments only by a clock that has fallen back.
    static constexpr double manyYears = 3e8;
};
