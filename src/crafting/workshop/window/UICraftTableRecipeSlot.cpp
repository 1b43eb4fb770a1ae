/*
 * Carries one craft from payment to product. `SetRecipe` fills the place, `StartCraft` pays and
 * starts the timer, and the timer's events move the state to `Complete`, from which `OnGetClick`
 * hands over the product and empties the place. The timer's events are passed on as the slot's
 * own, and the workshop answers them by updating its counter, rows and queue. `_currentSlot` and
 * `_currentState` are set separately, so a change to one has to consider the other.
 */
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftAnalytics.hpp"
#include "crafting/shared/CraftNews.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UIPopupUnlockRecipe.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

DESCRIBE(UICraftTableRecipeSlot)
{
    FIELDS(_selectState, _notSelectState, _craftSlot, _processTimer, _freeSkipButton, _countIconPopup,
           _countIconPopupParent, _canvasGroup, _targetTutorial, _completeIcon, _back, _backCraft, _backComplete);
    OPERATIONS(OnGetClick, ButtonBounce);
}

void UICraftTableRecipeSlot::Init(UICraftTable& table)
{
    _uiCraftTable = &table;
    // Read once here, because `OnGetClick` later moves the popup to another parent.
    _startPopupPos = _countIconPopup->Require<Element>().GetAnchoredPosition();
    _processTimer->onStartTimer.Add(this, [this](float, bool) {
        onStart(Recipe());
        onAnyUpdate();
    });
    _processTimer->OnUpdateTimer.Add(this, &UICraftTableRecipeSlot::KeepFreeSkipButton);
    _processTimer->onSkipTimer.Add(this, &UICraftTableRecipeSlot::OnTimerSkipped);
    _processTimer->onEndTimer.Add(this, &UICraftTableRecipeSlot::OnTimerEnded);
    _processTimer->onComplete.Add(this, &UICraftTableRecipeSlot::OnTimerDone);
    SetRecipe(nullptr);
}

// ---- Starting

void UICraftTableRecipeSlot::SetRecipe(CraftTableSlot* slot)
{
    _currentSlot = slot;
    _selectState->SetActive(slot);
    _notSelectState->SetActive(!slot);
    if (!slot) return;
    CraftViews::Bounce(Owner());
    CraftViews::ShowProduct(*_craftSlot, Craft(*slot->recipe));
}

void UICraftTableRecipeSlot::StartCraft(int currentTime, int allTime, bool isLoad)
{
    const Craft craft(*_currentSlot->recipe);
    if (!isLoad && _uiCraftTable->IsNeedWait(*this)) _processTimer->SetPause(true);
    // Before the timer starts: `onStart` leads to `UpdateCraftOrder`, and `IsNeedWait` counts a
    // slot as running only in this state.
    SetState(State::Craft);
    _processTimer->AdPlacementKey = craft.GetADPlacement();
    // A new craft is paid ahead of the timer's start, so the rows that `onStart` refreshes already
    // judge by what is left.
    if (!isLoad) {
        CraftAnalytics::TrackStart("workshop", Recipe()->name);
        craft.Pay("");
    }

    _processTimer->StartTimer(float(currentTime), float(allTime));
    // A free skip may have been granted while the slot was empty, when its button could not be
    // shown yet.
    SetFreeSkip(_isFreeSkip);
    if (!isLoad) User::GetData().SaveData();
}

void UICraftTableRecipeSlot::SetState(State state)
{
    _currentState = state;
    if (state == State::None) return;
    _back->SetSprite(state == State::Complete ? _backComplete : _backCraft);
    _completeIcon->SetActive(state == State::Complete);
}

// ---- Skipping

void UICraftTableRecipeSlot::SetFreeSkip(bool enable)
{
    _isFreeSkip = enable;
    _processTimer->SetFreeSkip(enable);
    UpdateFreeSkipButton();
}

void UICraftTableRecipeSlot::UpdateFreeSkipButton() const
{
    const bool canSkip = _currentState == State::Craft;
    _processTimer->SkipButtonGroup()->SetActive(canSkip && !_isFreeSkip);
    _freeSkipButton->SetActive(canSkip && _isFreeSkip);
}

/// The timer shows its own buttons again whenever it goes on after a pause or an absence.
void UICraftTableRecipeSlot::KeepFreeSkipButton()
{
    if (_isFreeSkip) UpdateFreeSkipButton();
}

void UICraftTableRecipeSlot::OnTimerSkipped(float seconds)
{
    if (IsEmpty()) return; // he has collected it while the video ran
    // Skips of 60 and 30 seconds add up to 90; a skip to the end arrives as -1 and replaces the
    // sum.
    secondsSkipped = int(seconds) == -1 ? -1 : secondsSkipped + int(seconds);
    gemsConsumedForSkip = _processTimer->GemsConsumedForSkip;
    onSkip(Recipe());
    onAnyUpdate();
}

// ---- Ending

void UICraftTableRecipeSlot::OnTimerEnded()
{
    if (IsEmpty()) return;
    SetState(State::Complete);
    UpdateFreeSkipButton();
    _uiCraftTable->Popup().Show(Craft(*Recipe()).Icon(), CraftNews::usualDelay, /*waitInputToHide*/ true,
                                /*greenBackground*/ true);
    onEnd(Recipe());
    onAnyUpdate();
}

void UICraftTableRecipeSlot::OnTimerDone()
{
    if (IsEmpty()) return;
    // `OnGetClick` accepts nothing but `Complete`, so the state is set here too and does not
    // depend on `OnTimerEnded` having come first.
    SetState(State::Complete);
    UpdateFreeSkipButton();
    onComplete(Recipe());
    onAnyUpdate();
}

void UICraftTableRecipeSlot::OnGetClick()
{
    if (_currentState != State::Complete) return;
    // Noted before `onGet`, which with craft order on sorts the places and moves this one back
    // among the empty ones.
    const int place = Owner().GetSiblingIndex();
    const Craft craft(*Recipe());
    CraftAnalytics::TrackGet("workshop", Recipe()->name, std::exchange(secondsSkipped, 0),
                             std::exchange(gemsConsumedForSkip, 0));
    CraftViews::ShowGain(*_countIconPopup, Owner(), _startPopupPos, craft);
    _countIconPopup->Owner().SetParent(_countIconPopupParent.Get());

    craft.GiveProduct("workbench");
    // The place is emptied before `onGet` fires, so that the counter and the queue no longer
    // include it.
    SetRecipe(nullptr);
    SetState(State::None);
    // A free skip lasts for one craft.
    SetFreeSkip(false);
    onGet();
    // Saved once the product is given and the place is empty, so that the two changes are saved
    // together.
    User::GetData().SaveData();
    _uiCraftTable->UpdateSlots();
    onAnyUpdate();
    // With craft order on, if A in place 0 and B in place 1 are finished and A is collected, B
    // moves into place 0, right where the player has just tapped.
    if (_uiCraftTable->RecipeSlots().at(place)->CurrentState() == State::Complete) TouchRouter::CountSecondTap();
}

// ---- For the window

void UICraftTableRecipeSlot::SetEnable(bool enable) { _canvasGroup->SetInteractive(enable); }

void UICraftTableRecipeSlot::ButtonBounce(SceneObject* button)
{
    constexpr float swell = 1.1f, growTime = 0.15f, shrinkTime = 0.1f;
    // A tap during a bounce starts again from scale 1 instead of adding to the old one; the whole
    // takes 0.15 + 0.1 = 0.25 seconds.
    Tween::KillAllOf(*button);
    Sequence(*button)
        .Append(Tween::Scale(*button, swell, growTime).From(1).Ease(OutBack))
        .Append(Tween::Scale(*button, 1, shrinkTime).Ease(Linear));
}

UpgradeRecipe* UICraftTableRecipeSlot::Recipe() const { return _currentSlot ? _currentSlot->recipe.Get() : nullptr; }

bool UICraftTableRecipeSlot::IsProcess(const UpgradeRecipe* recipe) const
{
    return !IsEmpty() && Recipe() == recipe && _processTimer->IsProcess();
}

ProcessTimer& UICraftTableRecipeSlot::Timer() const { return *_processTimer; }
