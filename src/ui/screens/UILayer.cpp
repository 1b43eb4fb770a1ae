/*
 * Fades a layer's canvas in and out in unscaled time; it takes input from the start of `Show`
 * until the start of `Hide`.
 */
#include "ui/screens/UILayer.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(UILayer) {}

void UILayer::Show()
{
    FindParts();
    _isShown = true;
    canvas->SetInteractive(true);
    _fade.Kill();
    _fade = Tween::Alpha(*canvas, 1, showDuration).From(0).Unscaled();
}

void UILayer::Hide()
{
    // A repeated call must not restart a fade-out that is already running.
    if (!_isShown && _fade.IsRunning()) return;
    FindParts();
    _isShown = false;
    canvas->SetInteractive(false);
    _fade.Kill();
    _fade = Tween::Alpha(*canvas, 0, hideDuration).Unscaled().EndWith(*this).OnComplete([this] { onScreenClose(); });
}
