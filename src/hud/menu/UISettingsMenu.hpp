#pragma once
#include "ui/UIElement.hpp"

/// What the menu button opens: the way to the settings and to the mail.
class UISettingsMenu final : public UIElement {
public:
    DESCRIBED(UISettingsMenu);
    void ShowSettings();
    void ShowMail();

private:
    template <class Window> void GiveWayTo();
};
