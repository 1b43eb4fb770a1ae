#pragma once
#include "sdk/MoravixLanguage.hpp"
#include "ui/UIElement.hpp"

class Text;

/// A tester's window that shows the language and changes it. After a restart, the chosen language comes back only when
/// this window is opened.
class UILocalizationDebug final : public UIElement {
public:
    DESCRIBED(UILocalizationDebug);
    void SetCurrentLanguageText(MoravixLanguage language);

protected:
    void OnEnabled() override;

private:
    Ref<Text> _currentLanguage;
};
