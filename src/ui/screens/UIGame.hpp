#pragma once
#include "ui/UIElement.hpp"

/// All that is on the screen while the game is played. Hidden, it only fades: its object stays on.
class UIGame final : public UIElement {
public:
    DESCRIBED(UIGame);
    bool IsShowed() const override { return _isShown; }
    void Show() override;
    void Hide() override;

private:
    bool _isShown = true;
    Tween _fade; ///< the latest one
};
