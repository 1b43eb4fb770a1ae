/*
 * Turns the counts of a group into what the button shows: whether it can be pressed, and either
 * the uses left or the time to wait. `ShowUses`, `ShowWithoutCounter` and `ShowBusy` all go
 * through `SetActiveState`, which keeps `_activeState`, the button and the two texts in step.
 * `ShowUses` needs a group; the questions about uses also work without one.
 */
#include "shop/videos/VideoCounterButton.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/videos/VideoGroupConfig.hpp"
#include "ui/widgets/ButtonAccessController.hpp"

bool VideoCounterButton::IsButtonInteractable() const { return _accessController->GetButton()->IsInteractive(); }

void VideoCounterButton::ShowFace(const std::vector<Ref<SceneObject>>& faces, int index)
{
    for (int i = 0; i < int(faces.size()); ++i)
        if (faces[i]) faces[i]->SetActive(i == index);
}

// ---- The group

bool VideoCounterButton::IsUsable() const { return !HasCounter() || UsesLeft() > 0 || _groupInstance->CanUseRv(); }
// Stays true for a VIP with plain `Cooldown` who has no uses left; `IsUsable` is what disables the
// button then.
bool VideoCounterButton::IsVipUse() const
{
    return HasCounter() && IAPHandler::HasVIP() && !_groupInstance->CanUseRv();
}

int VideoCounterButton::UsesLeft() const
{
    // If VIP ends and the limit falls from 10 to 3 after five uses, the result is -2. Callers
    // therefore compare with 0 by order, not by equality.
    return _groupInstance ? _groupInstance->WatchedCountMax() - _groupInstance->WatchedCount : 0;
}

void VideoCounterButton::CountUse() const
{
    if (_groupInstance) _groupInstance->Count();
}

// ---- The button

void VideoCounterButton::ShowUses(bool isUsable)
{
    // The time appears as soon as the ordinary uses are spent, even if a VIP can still go on with
    // videos or gems.
    SetActiveState(isUsable, UsesLeft() <= 0);
    // The time until the next use is always shown.
    _counterPanel->SetActive(_groupInstance->Config->ShowCounter || !isUsable);
    UpdateCounter();
    // Must follow `SetActiveState`, because it writes only to a time text that is active.
    ShowTimeLeft();
}

void VideoCounterButton::ShowWithoutCounter()
{
    SetActiveState(true, false);
    _counterPanel->SetActive(false);
}

void VideoCounterButton::ShowBusy()
{
    TouchRouter::IgnoreSecondTap(); // it would cost him another of his few uses
    SetActiveState(false, false);
}

void VideoCounterButton::SetActiveState(bool state, bool showsTime)
{
    _activeState = state;
    _accessController->SetButtonState(state);
    _counterText->Owner().SetActive(!showsTime);
    _timeText->Owner().SetActive(showsTime);
}

void VideoCounterButton::UpdateCounter() const
{
    _counterText->SetText(LocalizationConfig::GetLocalizationFromKey("skip_button_remaining", "Free now: ") +
                          std::to_string(_groupInstance->GetRemainingCount()));
}

void VideoCounterButton::ShowTimeLeft() const
{
    if (_groupInstance && _groupInstance->IsTimerRunning() && _timeText->Owner().IsActive())
        _timeText->SetText(ShopTexts::Time(_groupInstance->CalculateTimeLeft()));
}
