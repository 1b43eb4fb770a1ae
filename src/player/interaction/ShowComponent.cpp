/*
 * Compares the player's distance with a limit in each frame, filters the result through
 * `PlayerStop`, and lets `SetShown` pass changes on to the UI element and the scene events.
 * Nothing is shown until `OnFirstFrame` has found the player and the HUD module.
 */
#include "player/interaction/ShowComponent.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UIGame.hpp"

DESCRIBE(ShowComponent)
{
    FIELDS(_playerDistance, _afterStanding, _uiElement, _onShow, _onHide);
    OPERATIONS(Enable, HideAndDisable);
}

void ShowComponent::OnWake()
{
    if (_uiElement) _uiElement->Hide();
}

/// The pieces of a level wake before him.
void ShowComponent::OnFirstFrame()
{
    _playerRoot = DiNodeExternal::Get<PlayerRoot>();
    _uiGame = UIManager::GetModule<UIGame>();
}

void ShowComponent::OnAfterFrame()
{
    if (!_playerRoot || !_uiGame) return;
    const bool isNear = Distance(_playerRoot->Owner().GetPosition(), Owner().GetPosition()) < _playerDistance;
    // A hidden HUD counts as leaving, so the standing time starts anew when it returns.
    SetShown(_stop.Lasts(isNear && _uiGame->IsShowed(), _afterStanding));
}

void ShowComponent::HideAndDisable()
{
    // Otherwise the latched stop would show the element right after `Enable`.
    _stop = {};
    SetShown(false);
    SetEnabled(false);
}

void ShowComponent::SetShown(bool isShown)
{
    if (std::exchange(_isShow, isShown) == isShown) return;
    if (_uiElement) isShown ? _uiElement->Show() : _uiElement->Hide();
    isShown ? _onShow() : _onHide();
}
