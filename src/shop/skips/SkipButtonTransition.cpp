/*
 * Picks a button whenever the timer starts or the object is enabled, and works out the gem price
 * again on each timer update. The choice rests on the recipe info of a parent and on
 * `Shopper::IsServed`. Presses go on to the timer, or open the popup, which then follows the same
 * timer.
 */
#include "shop/skips/SkipButtonTransition.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/skips/SkipButtonStateController.hpp"
#include "shop/skips/UISkipTimePopup.hpp"
#include "ui/UIManager.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

DESCRIBE(SkipButtonTransition)
{
    FIELDS(_type, _timer, _originalButton, _transitionButton, _skipButtonStateController, _gemsButtonController,
           _resourceSlot);
    OPERATIONS(ShowPopup, Skip, SkipVIP, SetResourceSlot);
}

void SkipButtonTransition::OnWake()
{
    // A timer set in the scene comes before one on a parent. With neither, there is no
    // subscription and `UpdateButtons` does nothing, though `SetButtonState` still runs on
    // enabling.
    if (!_timer) _timer = Owner().GetComponentInParent<ProcessTimer>();
    if (!_timer) return;
    _timer->onStartTimer.Add(this, &SkipButtonTransition::StartTimer);
    _timer->OnUpdateTimer.Add(this, &SkipButtonTransition::OnUpdateTimer);
}

void SkipButtonTransition::StartTimer()
{
    SetButtonState();
    UpdateButtons();
}

void SkipButtonTransition::SetButtonState()
{
    UpgradeRecipe::Info info;
    if (const auto* const panel = Owner().GetComponentInParent<UpgradePanel>())
        info = panel->GetRecipeInfoCurrentLevel();
    // Read after the panel, so a recipe slot wins if both are found. The first slot of the recipe
    // speaks for the whole recipe; `at` throws if it has none.
    if (const auto* const slot = Owner().GetComponentInParent<UICraftTableRecipeSlot>(); slot && slot->Recipe())
        info = slot->Recipe()->Slots().at(0).info;

    // With both flags set and the shop served, the transition button shows; unserved, the original
    // one does. Without `showSkipTimers` both are hidden.
    const bool opensWindow = Shopper::IsServed() && info.showIAPSkipTimers;
    _originalButton->SetActive(info.showSkipTimers && !opensWindow);
    _transitionButton->SetActive(info.showSkipTimers && opensWindow);
}

void SkipButtonTransition::UpdateButtons()
{
    if (!_timer) return;
    // Sets the price now instead of waiting for the timer's next update.
    OnUpdateTimer();
    if (_skipButtonStateController) _skipButtonStateController->InitOrUpdate(_type, *_timer);
}

void SkipButtonTransition::OnUpdateTimer()
{
    if (!_gemsButtonController) return;
    const int price =
        RootDatabase::Get<GemsCurrencyConfig>()->GetRubyPricePerSkipSeconds(float(_timer->RemainingTime()));
    _gemsButtonController->UpdateData(price, _timer->AdPlacementKey);
}

void SkipButtonTransition::Skip() { _timer->Skip(); }
void SkipButtonTransition::SkipVIP() { _timer->SkipVIP(); }

void SkipButtonTransition::ShowPopup()
{
    using enum UISkipTimePopup::ProgressBarColor;
    const Ref window = UIManager::GetModule<UISkipTimePopup>();
    if (!window) return;
    const auto* const panel = Owner().GetComponentInParent<UpgradePanel>();
    // A resource slot gives its own picture and count with a blue bar. Otherwise the bar is green,
    // and -1 hides the number.
    if (_resourceSlot)
        window->Init(*_timer, _resourceSlot->Info().icon, Blue, _resourceSlot->Info().count);
    else
        window->Init(*_timer, panel ? panel->GetCurrentLevelIcon() : nullptr, Green, -1);
    // Must follow `Init`, since `Show` uses the timer that `Init` stores.
    window->Show(_type);
}
