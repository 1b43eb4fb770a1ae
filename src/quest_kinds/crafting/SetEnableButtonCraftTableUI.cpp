#include "crafting/radio/UICraftTableButton.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"

/// Gives the player the button that lists all places to craft at, or takes it away.
class SetEnableButtonCraftTableUI final : public StartOrCompleteAction {
public:
    DESCRIBED(SetEnableButtonCraftTableUI);

protected:
    void Work() override
    {
        if (const Ref button = DiNodeExternal::Get<UICraftTableButton>())
            button->SetEnable(_isEnable, _useAnimation, /*updateState*/ true, /*useTutorial*/ false);
    }

private:
    /// Give him the button (false: take it away); let it come or go with an animation.
    bool _isEnable = true, _useAnimation = true;
};
DESCRIBE(SetEnableButtonCraftTableUI) { FIELDS(_isEnable, _useAnimation); }
