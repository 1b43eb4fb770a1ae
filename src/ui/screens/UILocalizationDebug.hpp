#pragma once
#include "sdk/MoravixLanguage.hpp"
#include "ui/UIElement.hpp"

class LocalizationConfig;
class Text;

/// A tester's window that shows the language and changes it. When the window opens, the game changes to the language
/// that was last chosen there.
class UILocalizationDebug final : public UIElement {
public:
    DESCRIBED(UILocalizationDebug);
    void SetCurrentLanguageText(MoravixLanguage language);

protected:
    void OnEnabled() override;

private:
    Ref<Text> _currentLanguage;
};
