#pragma once
#include "engine/object/Routine.hpp"
#include "ui/screens/UILayer.hpp"

/// The layer that holds all windows and the cards with news. It is hidden while the camera shows the player something;
/// afterwards everything on it is as he left it.
class UIWindows final : public UILayer {
public:
    DESCRIBED(UIWindows);
    /// Waits until this layer has been visible for `seconds` real seconds.
    static Routine Watch(float seconds);
};
