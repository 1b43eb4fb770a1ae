#pragma once
#include <string>

class Text;

/// Times and amounts as the shop writes them, in the player's language.
struct ShopTexts {
    static std::string Time(const std::string& english); ///< translates a time such as "1h:5m"
    /// Writes the parts of the time into the three texts, such as "2d", "0h" and "13m".
    static void ShowTimeLeft(double seconds, Text& days, Text& hours, Text& minutes);
    /// "+100 GEMS". `english`: the word for the goods. `key`: the key of the translation, which has a place for the
    /// number.
    static std::string Gain(int count, const std::string& english, const std::string& key);

    static std::string VipDays(int seconds); ///< the number of days, such as "30"; empty for less than a day
    static std::string VipHeadline(int seconds);
};
