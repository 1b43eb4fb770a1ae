#pragma once
#include "engine/object/Routine.hpp"
#include "ui/screens/UILayer.hpp"

/// All windows, and the cards that bring news. It is hidden while the player is shown something: they step aside, and
/// are there again as he has left them.
class UIWindows final : public UILayer {
public:
    DESCRIBED(UIWindows);
    /// Waits until he could see them for so many real seconds.
    static Routine Watch(float seconds);
};
