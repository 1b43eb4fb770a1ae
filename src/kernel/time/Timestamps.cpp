/*
 * Reads the clock, measures spans from it and checks or corrects stored moments. Texts are
 * converted to numbers first, and each method decides what an unreadable one means.
 */
#include "kernel/time/Timestamps.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>

double Timestamps::GetTimestamp(float addSeconds) { return Time::Utc() + addSeconds; }

std::string Timestamps::GetTimestampString(float addSeconds)
{
    return InvariantNumber::Write(GetTimestamp(addSeconds));
}

// Subtracted as doubles, since a float cannot hold today's moments to the second.
float Timestamps::SecondsPassedFromTimestamp(double timestamp) { return float(GetTimestamp() - timestamp); }

float Timestamps::SecondsPassedFromTimestamp(std::string_view timestamp)
{
    if (const std::optional<double> moment = InvariantNumber::Read(timestamp))
        return SecondsPassedFromTimestamp(*moment);
    Log::Warning("Convert timestamp не удалось");
    return -1;
}

// With now at 1000 and a span of 60, 1100 becomes 1060 and 1050 stays.
void Timestamps::Correct(double& timestamp, float span) { timestamp = std::min(timestamp, GetTimestamp(span)); }

void Timestamps::Correct(std::string& timestamp)
{
    // Text that is no number counts as 0 and so stays unchanged.
    if (InvariantNumber::Read(timestamp).value_or(0) > GetTimestamp()) timestamp = GetTimestampString();
}

double Timestamps::LostTime(double end)
{
    const double left = end - GetTimestamp();
    // A gap of `manyYears` or more comes from a reset clock and is no loss.
    return left > 0 && left < manyYears ? left : 0;
}

bool Timestamps::IsSound(std::string_view timestamp)
{
    const double moment = InvariantNumber::Read(timestamp).value_or(0);
    // The text "0" is refused, as the empty text stands for none.
    return timestamp.empty() || (moment > 0 && IsSound(moment));
}

bool Timestamps::IsSound(double seconds)
{
    constexpr double afterYear5000 = 1e11;
    return seconds >= 0 && seconds < afterYear5000;
}
