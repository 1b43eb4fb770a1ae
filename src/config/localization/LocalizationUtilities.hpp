#pragma once
#include "engine/object/Describe.hpp"

class LocalizationUtilities {
public:
    enum class TimeType : int {
        Full,   ///< "day", "hour", "min", "sec"
        Reduced ///< "d", "h", "m", "s"
    };
    /// A duration such as "2d 5h" in the player's language. `removeColon`: replaces colons by spaces, but only in
    /// Ukrainian or when the translated units end with dots.
    static std::string GetLocalizationTime(const std::string& text, TimeType timeType, bool removeColon = false);
    /// The language of the device, such as "UK"; "EN" for a language that player accounts do not support.
    static std::string Get2LetterISOCodeFromSystemLanguage();
};
