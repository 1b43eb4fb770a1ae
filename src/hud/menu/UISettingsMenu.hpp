#pragma once
#include "ui/UIElement.hpp"

/// What the menu button opens: a button for the settings and one for the mail.
class UISettingsMenu final : public UIElement {
public:
    DESCRIBED(UISettingsMenu);
    void ShowSettings();
    void ShowMail();

private:
    template <class Window> void GiveWayTo();
};
