#pragma once
#include <string>

/// What the player's device speaks.
struct SystemLanguage {
    /// Two small letters, such as "uk"; with a country where the device names one: "pt_BR". Empty when it tells
    /// nothing.
    static std::string GetCode();
    /// Date and time in UTC, as that language writes them shortly: "3/1/2025 9:05 PM", "01.03.2025 21:05".
    static std::string FormatMoment(double secondsSince1970);
    static std::string FormatDate(double secondsSince1970);
};
