#include "hud/menu/UISettingsMenu.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIElementLoader.hpp"

/// The menu button in the corner of the screen.
class SettingsButton final : public Component {
public:
    DESCRIBED(SettingsButton);

    void OpenSettingsMenu()
    {
        DiNodeExternal::Get<UIElementLoader>()->Load<UISettingsMenu>();
        UISounds::Instance().PlayClickSound1();
    }
};

DESCRIBE(SettingsButton) { OPERATIONS(OpenSettingsMenu); }
