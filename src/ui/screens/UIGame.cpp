#include "ui/screens/UIGame.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(UIGame) {}

void UIGame::Show()
{
    _hideTween.Kill();
    _isShown = true;
    FindParts();
    canvas->SetInteractive(true);
    Tween::Alpha(*canvas, 1, showDuration).From(0).Unscaled();
}

void UIGame::Hide()
{
    if (_hideTween.IsRunning()) return;
    _isShown = false;
    FindParts();
    canvas->SetInteractive(false);
    _hideTween = Tween::Alpha(*canvas, 0, hideDuration).Unscaled().OnComplete([this] { onScreenClose(); });
}
