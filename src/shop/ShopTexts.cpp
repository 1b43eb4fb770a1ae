/*
 * Builds the shop's texts for times, gains and VIP offers from the shared time formatter and the
 * translations. Time is the step that translates one formatted part, and ShowTimeLeft sends its
 * three parts through it.
 */
#include "shop/ShopTexts.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "kernel/utilities/StringUtilities.hpp"

std::string ShopTexts::Time(const std::string& english)
{
    return LocalizationUtilities::GetLocalizationTime(english, LocalizationUtilities::TimeType::Reduced, true);
}

void ShopTexts::ShowTimeLeft(double seconds, Text& days, Text& hours, Text& minutes)
{
    const auto parts = TimeStaticService::FormatTimeSeparateDHMS(float(seconds), true);
    days.SetText(Time(parts.days));
    hours.SetText(Time(parts.hours));
    minutes.SetText(Time(parts.minutes));
}

std::string ShopTexts::Gain(int count, const std::string& english, const std::string& key)
{
    // The plus sign is added outside the translation, so a translated text must not bring its own.
    return "+" + LocalizationConfig::GetLocalizationFromKey(key, std::to_string(count) + " " + english);
}

std::string ShopTexts::VipDays(int seconds)
{
    // Works on the untranslated part, since a translated unit might not be "d": "30d" becomes
    // "30".
    return StringUtilities::Replace(TimeStaticService::FormatTimeSeparateDHMS(float(seconds)).days, "d", "");
}

std::string ShopTexts::VipHeadline(int seconds)
{
    return LocalizationConfig::GetLocalizationFromKey(
        "shop_vip_description", "GET EXCLUSIVE\nBONUSES FOR <color=yellow>" + VipDays(seconds) + " DAYS</color>!");
}
