#include "engine/platform/SystemLanguage.hpp"
#include <SDL.h>
#include <algorithm>
#include <ctime>
#include <memory>

/// The system's list begins with the language in which it writes dates.
static std::string GetCodeOfDates()
{
    const std::unique_ptr<SDL_Locale, void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return {};
    const std::string language = locales->language;
    return locales->country ? language + '_' + locales->country : language;
}

std::string SystemLanguage::GetCode()
{
    const char* const words = SDL_getenv("LANGUAGE"); // such as "ru:en_GB"; desktops set it beside that of dates
    const std::string code = words ? words : "", first = code.substr(0, code.find_first_of(":.@"));
    return first.empty() ? GetCodeOfDates() : first;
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
