/*
 * Places a hand and a cut-out over a target element and keeps them there. `ShowWindow` sets the
 * target and starts the fade; `OnAfterFrame` then repeats the placement, and hides the main
 * rectangle while the target or the HUD is not there. The touch circle is centred on the hand, so
 * it moves along with it.
 */
#include "quests/tutorials/PanelTutorialWindow.hpp"
#include "engine/canvas/Group.hpp"
#include "kernel/canvas/UIUtilities.hpp"
#include "quests/tutorials/ImageCircleRaycast.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UIGame.hpp"

DESCRIBE(PanelTutorialView)
{
    FIELDS(_mainCanvasGroup, _mainRect, _handCanvasGroup, _panelCanvasGroup, _cutout, _imageCircleRaycast);
}
DESCRIBE(PanelTutorialWindow) { FIELDS(_view); }

void PanelTutorialWindow::ShowWindow(const PanelTutorialModel& model)
{
    Show();
    FadeIn(model);
    _view._handCanvasGroup->Owner().SetActive(model.showHandAnimation);
    _view._panelCanvasGroup->Owner().SetActive(model.showPanel);
    _view._panelCanvasGroup->SetAlpha(1);
    _target = model.handTarget;
    // At once, so that a reused window does not first show the hand at its old target.
    PointAtTarget();
}

/// Follows the button, which moves with the edges of the screen. While a film hides the HUD, or the button is gone, the
/// window must not stand in the way.
void PanelTutorialWindow::OnAfterFrame()
{
    const Ref hud = UIManager::GetModule<UIGame>();
    const bool isThere = _target && _target->IsLive();
    // A HUD that cannot be found does not hide the window; only one that is there and not showed
    // does.
    _view._mainRect->Owner().SetActive(isThere && (!hud || hud->IsShowed()));
    if (isThere) PointAtTarget();
}

void PanelTutorialWindow::FadeIn(const PanelTutorialModel& model)
{
    // The view is captured by value, since the fade calls this again after `FadeIn` has returned.
    const auto setInTheWay = [view = _view](bool isInTheWay) {
        view._mainCanvasGroup->SetInteractive(isInTheWay);
        view._mainCanvasGroup->SetBlocksTouches(isInTheWay);
        view._imageCircleRaycast->Owner().SetActive(isInTheWay);
    };
    // Touches pass until the fade starts, so the pause before it blocks nothing.
    setInTheWay(false);
    _fade.Kill();
    _fade = Tween::Alpha(*_view._mainCanvasGroup, 1, model.timeShowPanel).From(0).Ease(Linear);
    _fade.Delay(model.delayShowPanel).OnStart([setInTheWay] { setInTheWay(true); });
}

// Needs `_target` to be set, as it is dereferenced here.
void PanelTutorialWindow::PointAtTarget() const
{
    constexpr float openRadius = 60;
    Element& hand = _view._handCanvasGroup->GetElement();
    _view._imageCircleRaycast->SetCenterRect(&hand);
    _view._imageCircleRaycast->SetRadius(openRadius);

    const Vector2 place = UIUtilities::SwitchToRectTransform(*_target, *_view._mainRect);
    _view._cutout->SetAnchoredPosition(place);
    hand.SetAnchoredPosition(place);
}
