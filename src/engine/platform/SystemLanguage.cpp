#include "engine/platform/SystemLanguage.hpp"
#include <SDL.h>
#include <algorithm>
#include <ctime>
#include <memory>
#include <sstream>

/// The system's list begins with the language in which it writes dates.
static std::string GetCodeOfDates()
{
    const std::unique_ptr<SDL_Locale, void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return {};
    const std::string language = locales->language;
    return locales->country ? language + '_' + locales->country : language;
}

/// Such as "ru:en_GB" or "ru_RU.UTF-8". Desktops set it beside the language of dates.
static std::string FindLanguagesOfWords()
{
    for (const char* variable : {"LANGUAGE", "LC_ALL", "LC_MESSAGES"}) // in the order of a desktop's own programs
        if (const char* const languages = SDL_getenv(variable); languages && *languages) return languages;
    return GetCodeOfDates();
}

std::vector<std::string> SystemLanguage::GetCodes()
{
    std::vector<std::string> codes;
    std::istringstream languages(FindLanguagesOfWords());
    for (std::string language; std::getline(languages, language, ':');)
        if (!language.empty()) codes.push_back(language.substr(0, language.find_first_of(".@")));
    return codes;
}

namespace {
struct ShortForms {
    const char *date, *time;
};
}

/// The system's own forms are there only for the languages that somebody has installed.
static ShortForms FindShortForms()
{
    const std::string code = GetCodeOfDates(), language = code.substr(0, 2);
    if (code.empty() || code == "en" || code == "en_US") return {"%-m/%-d/%Y", "%-I:%M %p"};
    if (language == "ru" || language == "uk" || language == "de") return {"%d.%m.%Y", "%H:%M"};
    if (language == "ja" || language == "zh" || language == "ko") return {"%Y/%m/%d", "%H:%M"};
    return {"%d/%m/%Y", "%H:%M"};
}

static std::string FormatUtc(double secondsSince1970, const std::string& form)
{
    constexpr double endOfYear9999 = 253402300799;
    const auto moment = std::time_t(secondsSince1970 > 0 ? std::min(secondsSince1970, endOfYear9999) : 0);
    std::tm parts{};
    gmtime_r(&moment, &parts);
    char text[32] = "";
    std::strftime(text, sizeof text, form.c_str(), &parts);
    return text;
}

std::string SystemLanguage::FormatDate(double secondsSince1970)
{
    return FormatUtc(secondsSince1970, FindShortForms().date);
}

std::string SystemLanguage::FormatMoment(double secondsSince1970)
{
    return FormatDate(secondsSince1970) + ' ' + FormatUtc(secondsSince1970, FindShortForms().time);
}
