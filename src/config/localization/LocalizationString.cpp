/*
 * Puts the untranslated start before the translation, which is looked up anew at each call and so
 * follows the language.
 */
#include "config/localization/LocalizationString.hpp"
#include "config/localization/LocalizationConfig.hpp"

DESCRIBE(LocalizationString) { FIELDS(text, localizationKey, addStartText); }

std::string LocalizationString::GetText() const
{
    return addStartText + LocalizationConfig::GetLocalizationFromKey(localizationKey, text);
}
