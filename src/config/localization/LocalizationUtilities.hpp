#pragma once
#include "engine/object/Describe.hpp"

class LocalizationUtilities {
public:
    enum class TimeType : int {
        Full,   ///< "day", "hour", "min", "sec"
        Reduced ///< "d", "h", "m", "s"
    };
    /// Translates the units in a duration such as "5h:3m". `removeColon`: puts a space in place of the colon if the
    /// translated units end with dots, as in "5ч. 3мин.", and always in Ukrainian.
    static std::string GetLocalizationTime(const std::string& text, TimeType timeType, bool removeColon = false);
    /// The language of the device, such as "DE" for German; "EN" for a language that player accounts do not support.
    static std::string Get2LetterISOCodeFromSystemLanguage();
};
