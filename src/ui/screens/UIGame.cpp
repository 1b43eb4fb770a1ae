#include "ui/screens/UIGame.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(UIGame) {}

void UIGame::Show()
{
    FindParts();
    _isShown = true;
    canvas->SetInteractive(true);
    _fade.Kill();
    _fade = Tween::Alpha(*canvas, 1, showDuration).From(0).Unscaled();
}

void UIGame::Hide()
{
    if (!_isShown && _fade.IsRunning()) return;
    FindParts();
    _isShown = false;
    canvas->SetInteractive(false);
    _fade.Kill();
    _fade = Tween::Alpha(*canvas, 0, hideDuration).Unscaled().EndWith(*this).OnComplete([this] { onScreenClose(); });
}
