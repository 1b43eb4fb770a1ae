/*
 * Finds the translation of a key and puts the number of the English text into it. `ApplyData`
 * loads the keys with their English patterns, the SDK supplies the translation, and `FormatString`
 * joins the two; where a step finds nothing, the English text is mostly the answer. `SetLanguage`
 * changes the language in the SDK, saves it and tells the listeners. The static methods reach the
 * asset through `Live`, which `OnEnabled` sets.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/MoravixSdk.hpp"
#include <algorithm>
#include <regex>

DESCRIBE(LocalizationConfig)
{
    FIELDS(_localizationEnable, _deepDebug, _keys, _saveKey, moravixLanguages, dayFullLocalization);
}

Ref<LocalizationConfig> LocalizationConfig::Instance() { return Live<LocalizationConfig>(); }

void LocalizationConfig::OnEnabled()
{
    Live<LocalizationConfig>() = this;
    ApplyData();
    UpdateTimeLocalization();
}

// ---- Keys

static void ReplaceInTranslation(std::string& text, std::string_view part, std::string_view by)
{
    // Goes on behind the inserted text, so a replacement that contains `part` isn't replaced again
    // without end. `part` must not be empty, since an empty one is found at every place and the
    // loop would not stop.
    for (std::size_t place = 0; (place = text.find(part, place)) != std::string::npos; place += by.size())
        text.replace(place, part.size(), by);
}

static std::string ToComparableKey(std::string_view key)
{
    constexpr std::string_view spaces = " \t\r\n";
    // " Time_D " becomes "time_d": `first` is 1 and the length is 6 + 1 - 1 = 6. In a key of
    // blanks alone nothing is found, so `min` puts `first` at the end, where `substr` gives an
    // empty text instead of throwing.
    const std::size_t first = std::min(key.find_first_not_of(spaces), key.size());
    std::string comparable(key.substr(first, key.find_last_not_of(spaces) + 1 - first));
    for (char& letter : comparable)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return comparable;
}

void LocalizationConfig::ApplyData()
{
    const Json texts = ContentFile::ReadAll(_keys);
    // `IsKnown` searches this text exactly as written, whereas the patterns are found regardless
    // of small or capital letters.
    _keysText = texts.Write();
    _enLocalizations.clear();
    // Of keys that differ only in letter case or outer blanks, the first one is kept, since
    // `emplace` doesn't overwrite.
    for (const auto& [key, text] : texts.Members()) _enLocalizations.emplace(ToComparableKey(key), text.AsText());
}

std::string LocalizationConfig::GetEnPattern(const std::string& key) const
{
    // A missing key and an empty pattern both give an empty result; only the logged error tells
    // them apart.
    const auto found = _enLocalizations.find(ToComparableKey(key));
    if (found == _enLocalizations.end()) {
        Log::Error("Не найден паттерн локализации key = '" + key + "'", this);
        return {};
    }
    if (found->second.empty()) Log::Error("en = empty, key = " + key, this);
    return found->second;
}

bool LocalizationConfig::CheckKey(const std::string& key, const Object* context)
{
    const Ref config = Instance();
    if (!config || !config->_localizationEnable) return false;
    if (key.empty()) Log::Error("Отсутствует ключ локализации " + key, context);
    const bool hasPattern = !config->GetEnPattern(key).empty();
    // Only logs; a key that is unknown here doesn't change the result.
    if (config->_deepDebug && !config->IsKnown(key))
        Log::Error("Нужно добавить ключ локализации в TextAsset " + key, context);
    return !key.empty() && hasPattern;
}

// ---- Texts

std::string LocalizationConfig::GetLocalizationFromKey(const std::string& key, const std::string& baseText,
                                                       const Object* label, bool notFormat, const std::string& debugKey)
{
    // Checked before the config, so an empty key is reported even when localization is switched
    // off.
    if (key.empty()) {
        Log::Warning("Пустой ключ для локализации - " + baseText, label);
        return baseText;
    }
    const auto* const config = Instance().Get();
    if (!config || !config->_localizationEnable) return baseText;
    if (config->_deepDebug && !config->IsKnown(key)) {
        Log::Error("Ключ локализации " + key + " не найден! " + baseText, label ? label : config);
        return baseText;
    }

    std::string text = debugKey;
    try {
        if (text.empty()) text = MoravixSdk::Get().GetLocalizedString(key);
    } catch (const std::exception&) {
        Log::Warning("Не найден ключ локализации", config);
        text = "???";
    }
    try {
        // With `baseText` "Level 3", the pattern "Level (\d+)" and the translation "Stufe (\d+)",
        // this gives "Stufe 3". A pattern that is no valid regular expression throws, and the
        // English text is returned.
        if (!notFormat) text = FormatString(baseText, config->GetEnPattern(key), text, "(\\d+)");
    } catch (const std::regex_error& error) {
        Log::Error("Wrong pattern of the key " + key + ": " + error.what(), config);
        return baseText;
    }
    // Translations hold a line break as a backslash and an "n"; here the two characters become a
    // real one.
    ReplaceInTranslation(text, "\\n", "\n");
    // A text equal to its key counts as not translated.
    if (text != key) return text;
    Log::Warning("Не найдена локализация в ремоуте " + key, config);
    return baseText;
}

/// A text of other words than the pattern lends its first number.
static std::string FindNumberToTranslate(const std::string& text, const std::string& pattern)
{
    const std::regex form(pattern);
    // `str(1)` below needs a group in the pattern. Without one there is no number to lend, and the
    // placeholder is replaced by nothing.
    if (form.mark_count() == 0) return {};
    std::smatch match;
    // With the pattern "Level (\d+)", the text "Wave 12" fails the first search; the second one
    // finds "12".
    const bool isFound = std::regex_search(text, match, form) || std::regex_search(text, match, std::regex("(\\d+)"));
    return isFound ? match.str(1) : "";
}

std::string LocalizationConfig::FormatString(std::string baseText, std::string pattern, std::string translation,
                                             std::string_view placeholder)
{
    translation = RemovePlus(std::move(translation));
    // Without a placeholder, the translation is complete and the pattern isn't even parsed.
    if (translation.find(placeholder) == std::string::npos) return translation;
    // The "+" must go from the pattern because a regular expression can't begin with it: "+(\d+)"
    // would throw. From "+5" and that pattern comes "5".
    const std::string number = FindNumberToTranslate(RemovePlus(std::move(baseText)), RemovePlus(std::move(pattern)));
    ReplaceInTranslation(translation, placeholder, number);
    return translation;
}

std::string LocalizationConfig::RemovePlus(std::string text)
{
    if (text.starts_with('+')) text.erase(0, 1);
    return text;
}

// ---- Languages

static std::string_view NameOfLanguage(MoravixLanguage language) { return NamesOf(language)[int(language)].name; }

int LocalizationConfig::GetIndexLanguage(MoravixLanguage language) const
{
    const auto found = std::find(moravixLanguages.begin(), moravixLanguages.end(), language);
    return found == moravixLanguages.end() ? -1 : int(found - moravixLanguages.begin());
}

void LocalizationConfig::SetLanguage(MoravixLanguage language)
{
    LocalizationConfig& config = *Live<LocalizationConfig>();
    const std::string name(NameOfLanguage(language));
    // Becomes -1 for a language that the game doesn't offer; `ChangeNextLanguage` then continues
    // with the first one.
    config._indexChangeLanguage = config.GetIndexLanguage(language);
    MoravixSdk::Get().SetLanguage(language);
    SaveServicePrefs::SetString(config._saveKey, name);
    // Comes after the SDK has the new language and before the event, so that listeners find the
    // new words for time.
    config.UpdateTimeLocalization();
    onLanguageChange(language);
    Log::Info("Set " + name + " language");
}

void LocalizationConfig::ChangeNextLanguage()
{
    const LocalizationConfig& config = *Live<LocalizationConfig>();
    const std::size_t next = config._indexChangeLanguage + 1;
    // With three languages, index 2 gives `next` = 3, which is past the end and wraps to 0. An
    // empty list makes `at` throw.
    SetLanguage(config.moravixLanguages.at(next < config.moravixLanguages.size() ? next : 0));
}

void LocalizationConfig::LoadDebugLanguage()
{
    // The save holds the name of the language, not its number. A match goes through `SetLanguage`,
    // so listeners are told as for any other change.
    const std::string saved = SaveServicePrefs::GetString(_saveKey);
    if (!_localizationEnable || saved.empty()) return;
    for (const EnumName& language : NamesOf(MoravixLanguage{}))
        if (language.name == saved) return SetLanguage(MoravixLanguage(language.value));
    Log::Error("Unknown language " + saved, this);
}

// ---- Units of time

void LocalizationConfig::UpdateTimeLocalization()
{
    // A word equal to its key counts as not translated and becomes empty, which makes
    // `GetLocalizationTime` keep the English unit. `dayFullLocalization` isn't read here; it is
    // one of the described fields.
    const auto read = [](const std::string& key) {
        const std::string word = MoravixSdk::Get().GetLocalizedString(key);
        return word == key ? "" : word;
    };
    dayReducedLocalization = read("time_d");
    hourFullLocalization = read("time_hour");
    hourReducedLocalization = read("time_h");
    minFullLocalization = read("timer_min");
    minReducedLocalization = read("time_m");
    secFullLocalization = read("time_sec");
    secReducedLocalization = read("time_s");
}
