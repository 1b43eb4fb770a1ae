/*
 * Translates the units in a text that tells a time, and turns the system's language into a
 * two-letter code. The first takes its words from `LocalizationConfig`, where
 * `UpdateTimeLocalization` has put most of them; the second works from fixed tables and falls back
 * to "EN".
 */
#include "config/localization/LocalizationUtilities.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/platform/SystemLanguage.hpp"
#include "sdk/MoravixSdk.hpp"
#include <algorithm>

std::string LocalizationUtilities::GetLocalizationTime(const std::string& text, TimeType timeType, bool removeColon)
{
    struct Unit {
        std::string_view name;
        std::string LocalizationConfig::* word;
    };
    using Config = LocalizationConfig;
    // Each unit pairs the English name with a pointer to the member that holds its word, so the
    // word is read at the time of the call and follows the language.
    static constexpr Unit full[] = {{"day", &Config::dayFullLocalization},
                                    {"hour", &Config::hourFullLocalization},
                                    {"min", &Config::minFullLocalization},
                                    {"sec", &Config::secFullLocalization}};
    static constexpr Unit reduced[] = {{"d", &Config::dayReducedLocalization},
                                       {"h", &Config::hourReducedLocalization},
                                       {"m", &Config::minReducedLocalization},
                                       {"s", &Config::secReducedLocalization}};
    const std::span<const Unit> units = timeType == TimeType::Full ? full : reduced;
    const auto* const config = Config::Instance().Get();
    // Returns before the colons are handled. Without any config the text goes on: its units stay
    // English, but colons may still be replaced.
    if (config && !config->LocalizationEnable()) return text;

    std::string result;
    // Goes through the text once and takes either a whole unit or one byte. Inserted words aren't
    // searched again, so an "s" in a translated word stays. With the words "T" and "Std", the
    // reduced "2d 5h" becomes "2T 5Std".
    for (std::string_view rest = text; !rest.empty();) {
        const auto isNext = [&](const Unit& unit) {
            // A unit without a word doesn't match, so its letters are copied as they are.
            return config && rest.starts_with(unit.name) && !(config->*unit.word).empty();
        };
        const auto unit = std::find_if(units.begin(), units.end(), isNext);
        const bool isUnit = unit != units.end();
        result += isUnit ? config->*unit->word : rest.substr(0, 1);
        rest.remove_prefix(isUnit ? unit->name.size() : 1);
    }
    // Looks at the result, so a dot from a translated word counts too: with "Std." and "Min.",
    // "1h:05m" becomes "1Std.:05Min." and then "1Std. 05Min.".
    const bool hasDots = result.find('.') != std::string::npos;
    if (removeColon && (hasDots || MoravixSdk::Get().GetLanguage() == MoravixLanguage::Ukrainian))
        std::replace(result.begin(), result.end(), ':', ' ');
    return result;
}

std::string LocalizationUtilities::Get2LetterISOCodeFromSystemLanguage()
{
    static constexpr std::string_view known[] = {"AF", "AR", "EU", "BG", "CA", "ZH", "CS", "DA", "NL", "EN",
                                                 "ET", "FO", "FI", "FR", "DE", "EL", "HU", "IS", "IT", "JA",
                                                 "KO", "LV", "LT", "NO", "PL", "PT", "RO", "RU", "SH", "SK",
                                                 "SL", "ES", "SV", "TH", "TR", "UK", "VI"};
    struct OtherCode {
        std::string_view system, account;
    };
    // Codes that differ between the system and the accounts. They are compared in small letters,
    // so this has to come before the conversion to capitals, and the result isn't looked up in
    // `known`, which lacks "BY", "IW" and "IN".
    static constexpr OtherCode others[] = {{"be", "BY"}, {"he", "IW"}, {"id", "IN"}, {"nb", "NO"},
                                           {"nn", "NO"}, {"hr", "SH"}, {"sr", "SH"}, {"bs", "SH"}};
    const std::vector<std::string> systems = SystemLanguage::GetCodes();
    // Only the first language of the system counts. Without one, the code stays empty, isn't found
    // in `known` and ends as "EN".
    const std::string system = systems.empty() ? "" : systems.front();
    if (system.starts_with("zh_")) return "EN"; // accounts know only Chinese without a country
    // Drops the country: "pt_BR" becomes "pt" and, further down, "PT".
    std::string code = system.substr(0, 2);
    for (const OtherCode& other : others)
        if (code == other.system) return std::string(other.account);
    std::transform(code.begin(), code.end(), code.begin(), [](char letter) { return char(std::toupper(letter)); });
    return std::find(std::begin(known), std::end(known), code) == std::end(known) ? "EN" : code;
}
