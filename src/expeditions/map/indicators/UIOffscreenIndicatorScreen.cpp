/*
 * Fades the indicators as one group and makes new ones by copying a template into their common
 * parent.
 */
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "engine/canvas/Group.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicator.hpp"

DESCRIBE(UIOffscreenIndicatorScreen) { FIELDS(_constraintRect, _canvasGroup, _indicatorParent, _indicatorTemplate); }

void UIOffscreenIndicatorScreen::SetVisible(bool isVisible)
{
    // An earlier fade that is still running would pull against this one; the last call decides.
    Tween::KillAllOf(*_canvasGroup);
    Tween::Alpha(*_canvasGroup, isVisible ? 1 : 0, 0.25f).Ease(Linear);
    _canvasGroup->SetBlocksTouches(isVisible);
    _canvasGroup->SetInteractive(isVisible);
}

UIOffscreenIndicator& UIOffscreenIndicatorScreen::CreateDefault()
{
    return _indicatorTemplate->Owner().Copy(&*_indicatorParent).Require<UIOffscreenIndicator>();
}
