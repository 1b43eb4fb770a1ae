#pragma once
#include "kernel/time/Timestamps.hpp"
#include <vector>

/// Writes amounts and names as texts, and has the functions of `Timestamps`. Only English letters count as upper or
/// lower case.
class StringUtilities final : public Timestamps {
public:
    /// Shortens amounts of at least `maxValue` to texts such as "12.3K" or "1.5M". `format`: how many decimals these
    /// have.
    static std::string GetFormatedMoneysText(int money, int format = 1, int maxValue = 10000);
    struct FormatedMoneys {
        float value = 0;
        std::string_view suffix; ///< "K", "M" or empty
    };
    static FormatedMoneys GetFormatedMoneys(int money);
    /// The ending of the ordinal number: "ST", "ND", "RD" or "TH".
    static std::string_view ReturnIntegerSuffix(int number);
    /// Writes a text such as "1,2,3".
    static std::string ExportNumbersToString(const std::vector<int>& numbers);
    /// Reads a text such as "1,2,3"; throws std::logic_error when a part is no whole number.
    static std::vector<int> ImportNumbersFromString(std::string_view data);

    /// "thisIsText" → "this Is Text"; with `preserveAcronyms` also "HTMLParser" → "HTML Parser".
    static std::string AddSpacesToSentence(std::string_view text, bool preserveAcronyms);
    /// Replaces `part` everywhere in the text. `part` must not be empty.
    static std::string Replace(std::string text, std::string_view part, std::string_view replacement);
    /// Puts one `replacement` in the place of each run of white space.
    static std::string ReplaceWhitespaceRegex(std::string_view input, std::string_view replacement);
    static std::string RemoveWhitespace(std::string_view input);
    static std::string ToLower(std::string_view text); ///< changes only English letters
    /// "Main Quest" → "main_quest"
    static std::string ToLowerAndUnderscore(std::string_view name);

private:
    static FormatedMoneys Shorten(int money);
};
