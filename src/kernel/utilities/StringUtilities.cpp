/*
 * Formats amounts, stores lists of whole numbers as text and rewrites names. Amounts share
 * `Shorten`, which picks the suffix, and the two list methods are each other's inverse. Checks and
 * replacements of white space rest on `CountWhitespace`, which works on bytes.
 */
#include "kernel/utilities/StringUtilities.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <stdexcept>

/// Counts the bytes of the white space with which the text starts.
static std::size_t CountWhitespace(std::string_view text)
{
    // Compared as byte sequences, so that a space of several bytes is matched whole and counted
    // with its full size.
    static constexpr std::string_view spaces[] = {" ",      "\t",     "\n",     "\v",     "\f",     "\r",     "\u0085",
                                                  "\u00A0", "\u1680", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004",
                                                  "\u2005", "\u2006", "\u2007", "\u2008", "\u2009", "\u200A", "\u2028",
                                                  "\u2029", "\u202F", "\u205F", "\u3000"};
    std::size_t length = 0;
    for (auto found = std::begin(spaces); found != std::end(spaces);) {
        // Each round looks for one more space after those already counted; the first miss ends the
        // loop.
        found = std::find_if(std::begin(spaces), std::end(spaces),
                             [rest = text.substr(length)](std::string_view space) { return rest.starts_with(space); });
        if (found != std::end(spaces)) length += found->size();
    }
    return length;
}

// ---- Amounts

std::string StringUtilities::GetFormatedMoneysText(int money, int format, int maxValue)
{
    // Amounts below `maxValue` are written in full. With a limit of 10000 and a `format` of 1,
    // 12345 becomes "12.3K".
    if (float(money) < float(maxValue)) return InvariantNumber::WriteFixed(float(money), 0);
    const FormatedMoneys shortened = Shorten(money);
    return InvariantNumber::WriteFixed(shortened.value, format) + std::string(shortened.suffix);
}

StringUtilities::FormatedMoneys StringUtilities::GetFormatedMoneys(int money)
{
    // Exactly 10000 still stays whole; 10500 becomes 10.5 with "K".
    return money > 10000 ? Shorten(money) : FormatedMoneys{float(money), ""};
}

StringUtilities::FormatedMoneys StringUtilities::Shorten(int money)
{
    const float thousands = float(money) / 1000;
    // One million is still 1000 with "K", as the limit must be exceeded; 2500000 is 2.5 with "M".
    return thousands > 1000 ? FormatedMoneys{thousands / 1000, "M"} : FormatedMoneys{thousands, "K"};
}

std::string_view StringUtilities::ReturnIntegerSuffix(int number)
{
    static constexpr std::string_view suffixes[] = {"ST", "ND", "RD"};
    return number >= 1 && number <= 3 ? suffixes[number - 1] : "TH";
}

std::string StringUtilities::ExportNumbersToString(const std::vector<int>& numbers)
{
    std::string text;
    // The text is empty only before the first number, so no comma leads. An empty list gives an
    // empty text, which the import turns back into an empty list.
    for (int number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}

std::vector<int> StringUtilities::ImportNumbersFromString(std::string_view data)
{
    std::vector<int> numbers;
    if (data.empty()) return numbers;
    // The end itself counts as a start, so "1," has an empty last part, for which stoi throws
    // std::invalid_argument.
    for (std::size_t start = 0; start <= data.size();) {
        const std::size_t end = std::min(data.find(',', start), data.size());
        const std::string part(data.substr(start, end - start));
        std::size_t length = 0;
        numbers.push_back(std::stoi(part, &length));
        // stoi skips leading white space but stops quietly at the first character that is no
        // digit. So the rest is checked: "5 " passes and "5x" throws. A number too large for int
        // makes stoi throw std::out_of_range.
        if (CountWhitespace(std::string_view(part).substr(length)) != part.size() - length)
            throw std::invalid_argument("No whole number: " + part);
        start = end + 1;
    }
    return numbers;
}

// ---- Names

static bool IsUpperLetter(char letter) { return letter >= 'A' && letter <= 'Z'; }

std::string StringUtilities::AddSpacesToSentence(std::string_view text, bool preserveAcronyms)
{
    // Empty text, or nothing but white space, gives an empty result.
    if (CountWhitespace(text) == text.size()) return {};
    std::string sentence;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (i > 0 && IsUpperLetter(text[i])) {
            // A capital after a space gets no second one.
            const bool startsWord = text[i - 1] != ' ' && !IsUpperLetter(text[i - 1]);
            // The last capital before another character starts the next word: "HTTPServer" becomes
            // "HTTP Server", and without `preserveAcronyms` it stays as it is.
            const bool endsAcronym =
                preserveAcronyms && IsUpperLetter(text[i - 1]) && i + 1 < text.size() && !IsUpperLetter(text[i + 1]);
            if (startsWord || endsAcronym) sentence += ' ';
        }
        sentence += text[i];
    }
    return sentence;
}

std::string StringUtilities::Replace(std::string text, std::string_view part, std::string_view replacement)
{
    // The search goes on behind the inserted text, so a replacement that contains `part` is not
    // replaced again. `part` must not be empty, since an empty one is found at every position.
    for (auto at = text.find(part); at != std::string::npos; at = text.find(part, at + replacement.size()))
        text.replace(at, part.size(), replacement);
    return text;
}

std::string StringUtilities::ReplaceWhitespaceRegex(std::string_view input, std::string_view replacement)
{
    std::string text;
    while (!input.empty()) {
        const std::size_t length = CountWhitespace(input);
        // A whole run of white space gives one replacement: with "-", both "a b" and "a \t b"
        // become "a-b". Other bytes are copied one by one.
        text += length > 0 ? replacement : input.substr(0, 1);
        input.remove_prefix(std::max<std::size_t>(length, 1));
    }
    return text;
}

std::string StringUtilities::RemoveWhitespace(std::string_view input) { return ReplaceWhitespaceRegex(input, ""); }

std::string StringUtilities::ToLower(std::string_view text)
{
    std::string lower(text);
    // Changes only A to Z; the bytes of other letters stay.
    for (char& letter : lower) letter = IsUpperLetter(letter) ? char(letter - 'A' + 'a') : letter;
    return lower;
}

// Each space gives its own underscore, so two in a row give two; tabs stay.
std::string StringUtilities::ToLowerAndUnderscore(std::string_view name) { return Replace(ToLower(name), " ", "_"); }
