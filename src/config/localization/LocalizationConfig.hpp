#pragma once
#include "engine/object/Asset.hpp"
#include "sdk/MoravixLanguage.hpp"
#include <unordered_map>

class Text;

/// Gives the game its texts in the player's language. Each text is authored in English, with a key by which the
/// publisher's services find the translation. Without a translation, the English text is used.
class LocalizationConfig final : public Asset {
public:
    DESCRIBED(LocalizationConfig);
    static Ref<LocalizationConfig> Instance(); ///< none in a game without this asset
    static inline Event<MoravixLanguage> onLanguageChange;

    /// `baseText`: the English text, such as "Level 3". If the key has a pattern (`GetEnPattern`), the number is also
    /// put into the translation. `label`: the object that error messages name. `debugKey`: no key, despite its name,
    /// but a text to use in place of the translation.
    static std::string GetLocalizationFromKey(const std::string& key, const std::string& baseText,
                                              const Object* label = nullptr, bool notFormat = false,
                                              const std::string& debugKey = "");
    /// Whether there are texts for the key; the log tells what is missing.
    static bool CheckKey(const std::string& key, const Object* context);
    /// The English pattern of a key, such as "Level (\d+)"; empty when there is none.
    std::string GetEnPattern(const std::string& key) const;
    static std::string FormatString(std::string baseText, std::string pattern, std::string translation,
                                    std::string_view placeholder);
    static std::string RemovePlus(std::string text); ///< removes a "+" at the start

    static void SetLanguage(MoravixLanguage language);
    static void ChangeNextLanguage();
    /// Sets the language of the last `SetLanguage`, which the save remembers.
    void LoadDebugLanguage();
    int GetIndexLanguage(MoravixLanguage language) const; ///< -1 if the game lacks the language

    void UpdateTimeLocalization();
    /// Reads the keys and the English patterns again.
    void ApplyData();
    bool LocalizationEnable() const { return _localizationEnable; }
    const std::string& KeysTextAsset() const { return _keysText; }

    // Words for units of time; empty = not translated
    std::string dayFullLocalization, dayReducedLocalization, hourFullLocalization, hourReducedLocalization,
        minFullLocalization, minReducedLocalization, secFullLocalization, secReducedLocalization;

protected:
    void OnEnabled() override;

private:
    bool IsKnown(const std::string& key) const { return _keysText.find(key) != std::string::npos; }

    bool _localizationEnable = true;
    bool _deepDebug = true;              ///< translates only keys in the folder `_keys`, and logs others as errors
    std::string _keys = "texts/English"; ///< folder with all keys and their English patterns
    std::string _saveKey = "localization_language_debug";
    /// The languages that the game offers; `ChangeNextLanguage` goes through them in this order.
    std::vector<MoravixLanguage> moravixLanguages;

    std::string _keysText;
    /// The English patterns. Their keys are in small letters here.
    std::unordered_map<std::string, std::string> _enLocalizations;
    int _indexChangeLanguage = 0;
};
