/*
 * Switches a card between its two faces. A face's `onExit` changes nothing by itself: it only
 * raises `OnUpdateStateRequest`, and the card turns when `UpdateState` is called. `_isActivated`
 * keeps the answer found there, and the other methods pick the face by it.
 */
#include "shop/packs/gold/UiGoldPackView.hpp"
#include "engine/canvas/Element.hpp"

DESCRIBE(UiGoldPackView) { FIELDS(_iapState, _activatedState); }

void UiGoldPackView::Setup(GoldPackConfig& config, GoldPacksController& controller)
{
    // `Setup` may run again on the same card; an empty `_controller` marks the first time, so that
    // the faces are subscribed to only once.
    if (!_controller)
        for (const bool isActivated : {false, true})
            GetStateData(isActivated).onExit.Add(this, &UiGoldPackView::RequestUpdateState);
    _config = &config;
    _controller = &controller;
    UpdateState();
}

void UiGoldPackView::UpdateState()
{
    // Must come first, since `CurrentState` goes by it; the height comes last, from the face that
    // was just set up.
    _isActivated = GoldPacksController::IsActivated(*_config);
    GetStateData(!_isActivated).SetActive(false);
    CurrentState().Setup(*_config, *_controller);
    CurrentState().SetActive(true);
    ViewRoot().SetSize({ViewRoot().GetSize().x, CurrentState().RectHeight()});
}

void UiGoldPackView::OnFrame()
{
    // Frames may come before the first `Setup`.
    if (_config) CurrentState().OnUpdate();
}

AbstractGoldPackViewState& UiGoldPackView::GetStateData(bool isActivated) const
{
    if (isActivated) return *Ref(_activatedState.get());
    return *Ref(_iapState.get());
}

Element& UiGoldPackView::ViewRoot() const { return Require<Element>(); }
