#pragma once
#include "ui/screens/UILayer.hpp"

/// The HUD: what stands at the edges of the screen while the game is played. Windows belong to `UIWindows`.
class UIGame final : public UILayer {
public:
    DESCRIBED(UIGame);
};
