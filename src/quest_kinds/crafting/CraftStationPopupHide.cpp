#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "quests/actions/GameAction.hpp"
#include "ui/UIManager.hpp"

/// Closes the window of whichever station is open.
class CraftStationPopupHide final : public GameAction {
public:
    DESCRIBED(CraftStationPopupHide);

    void OnStartAction(SceneObject&) override
    {
        if (_onStart) Hide();
    }
    void FireAction() override
    {
        if (!_onStart) Hide();
    }

private:
    void Hide() const
    {
        const Ref window = UIManager::GetModule<UICraftStationPopup>();
        if (!window) return;
        if (_delay <= 0) return window->Hide();
        Tween::Call(*window, _delay, [window] { window->Hide(); }).Unscaled();
    }

    float _delay = 0;      ///< unscaled seconds
    bool _onStart = false; ///< closes it when the step begins; false: when it is passed
};
DESCRIBE(CraftStationPopupHide) { FIELDS(_delay, _onStart); }
