#pragma once
#include <string>
#include <string_view>

/// Moments as saves hold them: seconds since 1970-01-01 UTC, with a fraction, as a number or as text. They let progress
/// run on while the game is closed.
class Timestamps {
public:
    static double GetTimestamp(float addSeconds = 0);
    static std::string GetTimestampString(float addSeconds = 0);
    /// Negative when the moment lies ahead.
    static float SecondsPassedFromTimestamp(double timestamp);
    /// -1 when the text is no number.
    static float SecondsPassedFromTimestamp(std::string_view timestamp);
    /// Sets a stored moment to now if it lies in the future, because the clock was wrong when it was stored. Call this
    /// when the record is read, and before each use: the clock may change during play. `span`: how many seconds the
    /// moment may rightly lie ahead, such as the length of a timer whose end is stored.
    static void Correct(double& timestamp, float span = 0);
    static void Correct(std::string& timestamp);
    /// `end`: when something ended that the player has paid for. An end that lies ahead has not come yet, as the clock
    /// was wrong: returns the seconds that he has lost, else 0.
    static double LostTime(double end);
    /// Whether a record may hold this text: it is empty, or a moment that a clock can show.
    static bool IsSound(std::string_view timestamp);
    /// Whether a record may hold this number as a moment or a span; 0 stands for none.
    static bool IsSound(double seconds);
    /// Seconds. Two moments that are further apart mean that the device's clock was reset.
    static constexpr double manyYears = 3e8;
};
