#pragma once
#include <string>

/// The language that the player's device is set to.
struct SystemLanguage {
    /// Such as "uk" or, when the device also names a country, "pt_BR". Empty when the device names no language.
    static std::string GetCode();
    /// Date and time in UTC, in the short form of the device's language: "3/1/2025 9:05 PM", "01.03.2025 21:05".
    static std::string FormatMoment(double secondsSince1970);
    static std::string FormatDate(double secondsSince1970);
};
