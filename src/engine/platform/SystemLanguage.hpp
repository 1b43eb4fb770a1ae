#pragma once
#include <string>

/// What the player's device speaks.
struct SystemLanguage {
    /// Two small letters, such as "uk"; with a country where the device names one: "pt_BR". Empty when it tells
    /// nothing.
    static std::string GetCode();
};
