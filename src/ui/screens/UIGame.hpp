#pragma once
#include "ui/screens/UILayer.hpp"

/// All that is on the screen while the game is played.
class UIGame final : public UILayer {
public:
    DESCRIBED(UIGame);
};
