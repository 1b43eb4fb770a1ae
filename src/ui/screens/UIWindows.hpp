#pragma once
#include "engine/object/Routine.hpp"
#include "ui/screens/UILayer.hpp"

/// The layer that holds all windows and the cards with news. During a film, or while the camera is away from the
/// player, the layer is hidden. Afterwards all windows are as he left them.
class UIWindows final : public UILayer {
public:
    DESCRIBED(UIWindows);
    /// Waits until this layer has been visible for `seconds` real seconds.
    static Routine Watch(float seconds);
};
