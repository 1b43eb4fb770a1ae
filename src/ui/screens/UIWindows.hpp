#pragma once
#include "engine/object/Routine.hpp"
#include "engine/object/SceneEvent.hpp"
#include "ui/screens/UILayer.hpp"

/// The layer that holds all windows and the cards with news. During a film, or while the camera is away from the
/// player, the layer is hidden. Afterwards all windows are as he left them.
class UIWindows final : public UILayer {
public:
    DESCRIBED(UIWindows);
    void Show() override;
    void Hide() override;
    /// Waits until this layer has been visible for `seconds` unscaled seconds.
    static Routine Watch(float seconds);

private:
    /// Raised with false when the layer is hidden, with true when it is back. Whoever opens a window binds its buttons
    /// here, or their taps would open windows that he cannot see.
    SceneEvent<bool> _onVisible;
};
