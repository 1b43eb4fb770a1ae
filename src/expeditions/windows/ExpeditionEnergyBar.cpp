/*
 * Shows the energy as a text and, if there is one, a slider. When enabled, it loads the energy and
 * shows it at once; later changes arrive through `OnChangeEnergy` and are counted up or down. The
 * restore time is refreshed every frame while the energy is not full.
 */
#include "expeditions/windows/ExpeditionEnergyBar.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"

DESCRIBE(ExpeditionEnergyBar) { FIELDS(_energy, _showMaxEnergy, _timerPanel, _slider, _energyText, _restoreTimeText); }

void ExpeditionEnergyBar::OnEnabled()
{
    _energy->Load();
    // Added after `Load`, so that loading cannot start a count from an old number.
    _energy->OnChangeEnergy.Add(this, &ExpeditionEnergyBar::UpdateEnergyTween);
    UpdateEnergy();
}

void ExpeditionEnergyBar::OnDisabled()
{
    _energy->Save();
    _energy->OnChangeEnergy.Remove(this, &ExpeditionEnergyBar::UpdateEnergyTween);
}

void ExpeditionEnergyBar::OnFrame()
{
    _timerPanel->SetActive(!_energy->IsFull());
    if (_energy->IsFull()) return;
    _restoreTimeText->SetText(LocalizationUtilities::GetLocalizationTime(
        _energy->CalculateTimeLeft(), LocalizationUtilities::TimeType::Reduced, /*removeColon*/ true));
}

void ExpeditionEnergyBar::UpdateEnergy()
{
    _lastEnergy = _energy->Energy();
    ShowAmount(_lastEnergy);
    if (_slider) _slider->SetValue(_energy->NormalizedEnergy());
}

void ExpeditionEnergyBar::UpdateEnergyTween()
{
    constexpr float countTime = 0.35f; // seconds
    // From 5 to 3, `_lastEnergy` becomes 3 at once while the text counts down from 5. A further
    // change during the count starts from 3, not from the number on screen.
    const int before = std::exchange(_lastEnergy, _energy->Energy());
    Tween::KillAllOf(*_energyText);
    Tween::Value(*_energyText, before, _lastEnergy, countTime, [this](float amount) {
        ShowAmount(amount);
    }).EndWith(*this);
    if (!_slider) return;
    Tween::KillAllOf(*_slider);
    Tween::Value(*_slider, _energy->NormalizedEnergy(), countTime);
}

void ExpeditionEnergyBar::ShowAmount(float amount)
{
    // The count passes through fractions: 4.6 with a maximum of 10 shows as 5/10.
    _energyText->SetText(std::to_string(std::lround(amount)) +
                         (_showMaxEnergy ? "/" + std::to_string(_energy->MaxEnergy()) : ""));
}
