/*
 * Closes the menu and, after a short pause, opens the window that the player chose. Both
 * operations run through one template and differ only in the type of that window.
 */
#include "hud/menu/UISettingsMenu.hpp"
#include "backend/mail/UIMailbox.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/screens/UISettings.hpp"

DESCRIBE(UISettingsMenu) { OPERATIONS(ShowSettings, ShowMail); }

template <class Window> void UISettingsMenu::GiveWayTo()
{
    UISounds::Instance().PlayClickSound1();
    UIElementLoader& loader = *DiNodeExternal::Get<UIElementLoader>();
    loader.Unload(*this);
    OpenLater(loader, 0.3f, [&loader] {
        // Keeps the loader and not `this`, because the menu is told to unload before this runs. A
        // window that is already there is not loaded twice.
        if (loader.FindInstanced<Window>()) return;
        Window* const window = loader.Load<Window>();
        window->onScreenClose.Add(window, [window] { window->Unload(false); });
    });
}

void UISettingsMenu::ShowSettings() { GiveWayTo<UISettings>(); }
void UISettingsMenu::ShowMail() { GiveWayTo<UIMailbox>(); }
