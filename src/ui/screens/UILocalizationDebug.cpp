/*
 * Shows the current language and lets a set of buttons change it. Each button changes the language
 * through `LocalizationConfig`, then finds the window among its parents and has it show what the
 * SDK reports, so a slot has to stand below the window in the hierarchy.
 */
#include "ui/screens/UILocalizationDebug.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(UILocalizationDebug) { FIELDS(_currentLanguage); }

void UILocalizationDebug::OnEnabled()
{
    SetCurrentLanguageText(MoravixSdk::Get().GetLanguage());
    LocalizationConfig::Instance()->LoadDebugLanguage();
}

void UILocalizationDebug::SetCurrentLanguageText(MoravixLanguage language)
{
    // The value of the language is the index into the table of names, so both must keep the same
    // order.
    _currentLanguage->SetText("CURRENT:\n" + std::string(NamesOf(language)[int(language)].name));
}

/// A button of that window: one language, or the next.
class UILocalizationDebugSlot final : public Component {
public:
    DESCRIBED(UILocalizationDebugSlot);

protected:
    void OnWake() override
    {
        _text->SetText(_isSwitchLanguage ? "SET NEXT LANGUAGE" : std::string(NamesOf(_language)[int(_language)].name));
        Require<Button>().onClick.Add(this, &UILocalizationDebugSlot::SetLanguage);
    }

private:
    void SetLanguage()
    {
        // With `_isSwitchLanguage` set, `_language` plays no part, which is why the next line asks
        // the SDK for the result.
        _isSwitchLanguage ? LocalizationConfig::ChangeNextLanguage() : LocalizationConfig::SetLanguage(_language);
        Owner().RequireInParent<UILocalizationDebug>().SetCurrentLanguageText(MoravixSdk::Get().GetLanguage());
    }

    bool _isSwitchLanguage = false;
    MoravixLanguage _language = MoravixLanguage::English;
    Ref<Text> _text;
};
DESCRIBE(UILocalizationDebugSlot) { FIELDS(_isSwitchLanguage, _language, _text); }
