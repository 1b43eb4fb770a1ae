/*
 * Puts a popup over the reward while it can be taken, and a timer while it cools down. Both are
 * fresh copies of templates, placed under this object. `_enable` governs the popup and its sounds,
 * but not the timer.
 */
#include "shop/rewards/GameplayRewardShow.hpp"
#include "shop/rewards/UIGameplayRewardCooldownTimer.hpp"
#include "shop/rewards/UIGameplayRewardInfo.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(GameplayRewardShow)
{
    FIELDS(_uiGetTemplate, _uiTimerTemplate, _onGet, _enable);
    OPERATIONS(OnShow, OnHide, SetEnable, OnStartCooldown);
}

void GameplayRewardShow::OnShow()
{
    if (!_enable) return;
    _uiGet = _uiGetTemplate->Owner().Copy(&Owner()).GetComponent<UIGameplayRewardInfo>();
    _uiGet->Show([this] { _onGet(); });
    UISounds::Instance().PlayDynPopupAppearSound();
}

void GameplayRewardShow::OnHide()
{
    if (!_enable) return;
    // There may be no popup yet, as an offer can be hidden before it was ever shown.
    if (_uiGet) _uiGet->Hide();
    UISounds::Instance().PlayDynPopupDisappearSound();
}

void GameplayRewardShow::SetEnable(bool value)
{
    _enable = value;
    // Has to be done here, since `OnHide` does nothing once `_enable` is false.
    if (!value && _uiGet) _uiGet->InstantHide();
}

void GameplayRewardShow::OnStartCooldown()
{
    // A cooldown can be announced again while its timer is still up, and two would overlap.
    if (_uiTimer) _uiTimer->Destroy();
    _uiTimer = &_uiTimerTemplate->Copy(&Owner());
    auto& timer = _uiTimer->RequireInChildren<UIGameplayRewardCooldownTimer>(SceneObject::Search::All);
    timer.ShowCooldownTimer();
    // The lambda keeps its own ref, so a closing timer destroys itself and not a newer one in
    // `_uiTimer`.
    timer.onScreenClose.Add(&timer, [object = _uiTimer] { object->Destroy(); });
}
