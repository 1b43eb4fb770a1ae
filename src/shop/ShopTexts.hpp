#pragma once
#include <string>

class Text;

/// Times and amounts as the shop writes them, in the player's language.
struct ShopTexts {
    static std::string Time(const std::string& english); ///< such as "1h:5m"
    /// "2d", "0h", "13m"
    static void ShowTimeLeft(double seconds, Text& days, Text& hours, Text& minutes);
    /// "+100 GEMS"; the key's text has a place for the number.
    static std::string Gain(int count, const std::string& english, const std::string& key);

    static std::string VipDays(int seconds); ///< such as "30"; empty for less than a day
    static std::string VipHeadline(int seconds);
};
