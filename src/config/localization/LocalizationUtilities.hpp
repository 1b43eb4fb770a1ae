#pragma once
#include "engine/object/Describe.hpp"

class LocalizationUtilities {
public:
    enum class TimeType : int {
        Full,   ///< "day", "hour", "min", "sec"
        Reduced ///< "d", "h", "m", "s"
    };
    /// Translates the units in a duration such as "5h:3m". `removeColon`: a space takes the place of the colon in
    /// Ukrainian, and in languages whose units end with a dot, as in "5ч. 3мин.".
    static std::string GetLocalizationTime(const std::string& text, TimeType timeType, bool removeColon = false);
    /// The language of the device, such as "DE" for German; "EN" for a language that player accounts do not support.
    static std::string Get2LetterISOCodeFromSystemLanguage();
};
