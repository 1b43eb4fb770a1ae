/*
 * Draws the tank's fill and the number of cans, driven by the events of the fuel and by an attempt
 * to use the flamethrower while it is empty. Burning fuel slides the fill to its new value, while
 * loading and opening a can set it at once; both ways end in the same update of the texts.
 * Whatever changes during play also restarts the timer that hides the bar.
 */
#include "obstacles/flamethrower/FlamethrowerFuelUI.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Time.hpp"
#include "obstacles/flamethrower/FlamethrowerActivateInteract.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "ui/UIElement.hpp"

DESCRIBE(FlamethrowerFuelUI)
{
    FIELDS(_delayHide, _speedUpdateValue, _color, _fillAmountConverter, _amountImage, _uiElement, _flamethrowerFuel,
           _flamethrowerActivateInteract, _emptyText, _countFuelItemText);
    OPERATIONS(Show, Hide, SetValue);
}

void FlamethrowerFuelUI::OnWake()
{
    Hide();
    _amountImage->SetColor(_color);
    PlayEmptyTextAnimation();
    _flamethrowerFuel->onLoad.Add(this, &FlamethrowerFuelUI::SetValue);
    _flamethrowerFuel->onUseFuelItem.Add(this, [this] { SetValue(1); });
    _flamethrowerFuel->onRemove.Add(this, &FlamethrowerFuelUI::UpdateValueTween);
    _flamethrowerActivateInteract->onEmptyFuelInteract.Add(this, [this] {
        // Show returns early while the bar is already up, so the timer has to be restarted here as
        // well.
        ResetTimerHide();
        Show();
    });
}

void FlamethrowerFuelUI::PlayEmptyTextAnimation() const
{
    constexpr float seconds = 0.3f, largest = 1.15f;
    Tween::Alpha(*_emptyText, 1, seconds);
    Tween::Scale(_emptyText->Owner(), largest, seconds).From(1.f).Ease(InSine).BackAndForth();
}

// ---- Coming and going

void FlamethrowerFuelUI::Show()
{
    if (_uiElement->Owner().IsActive()) return;
    UpdateValue(_flamethrowerFuel->PercentCurrentFuel());
    _uiElement->Show();
}

void FlamethrowerFuelUI::Hide() { _uiElement->Hide(); }

void FlamethrowerFuelUI::OnFrame()
{
    if (!_uiElement->IsShowed()) return;
    _timerHide += Time::Delta();
    if (_timerHide > _delayHide) Hide();
}

// ---- What it shows

void FlamethrowerFuelUI::SetValue(float fraction)
{
    Tween::KillAllOf(*_amountImage);
    _amountImage->SetFill(_fillAmountConverter.Apply(fraction));
    UpdateTexts(fraction);
}

void FlamethrowerFuelUI::UpdateValue(float fraction)
{
    ResetTimerHide();
    // An empty tank is drawn full while a can waits in the bag: 0 with 2 cans gives 1, 0 with no
    // can stays 0.
    const bool isCanAboutToGoIn = fraction == 0 && _flamethrowerFuel->CountFuelItem() > 0;
    SetValue(isCanAboutToGoIn ? 1 : fraction);
}

void FlamethrowerFuelUI::UpdateValueTween(float fraction)
{
    Show();
    ResetTimerHide();
    // A tween still running from the last change would pull the same fill towards its old target.
    Tween::KillAllOf(*_amountImage);
    Tween::Fill(*_amountImage, _fillAmountConverter.Apply(fraction), _speedUpdateValue).BySpeed().Ease(Linear);
    UpdateTexts(fraction);
}

void FlamethrowerFuelUI::UpdateTexts(float fraction)
{
    const int cans = _flamethrowerFuel->CountFuelItem();
    _emptyText->Owner().SetActive(fraction <= 0 && cans == 0);
    // A can already begun counts too: 2 in the bag and 40 points in the tank show 3.
    _countFuelItemText->SetText(std::to_string(std::int64_t{cans} + (_flamethrowerFuel->CurrentFuel() > 0 ? 1 : 0)));
}

float FlamethrowerFuelUI::FillAmountValue() const { return _fillAmountConverter.ApplyInverse(_amountImage->GetFill()); }
