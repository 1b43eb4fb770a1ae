#pragma once
#include <string>
#include <vector>

/// The language that the player's device is set to.
struct SystemLanguage {
    /// The languages of words, the one he likes best first: such as "uk" or, when the device also names a country,
    /// "pt_BR".
    static std::vector<std::string> GetCodes();
    /// Date and time in UTC, in the short form that the device uses for dates: "3/1/2025 9:05 PM", "01.03.2025 21:05".
    static std::string FormatMoment(double secondsSince1970);
    static std::string FormatDate(double secondsSince1970);
};
