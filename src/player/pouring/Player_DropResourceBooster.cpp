/*
 * Sizes portions by the square of the time spent pouring without a long break. Boost keeps this
 * time running, and OnFrame ends it when no portion has come for too long.
 */
#include "player/pouring/Player_DropResourceBooster.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(Player_DropResourceBooster) { FIELDS(_boostModificator, _resetBoostTime, _maxAmount); }

void Player_DropResourceBooster::Boost(Ref<ICraftable> site)
{
    // The first portion for another site only ends the old boost; the next one starts the new.
    if (_boostEnabled && site != _site) return EndBoost();
    _boostEnabled = true;
    _site = site;
    _boostResetTimer = 0;
}

void Player_DropResourceBooster::OnFrame()
{
    if (!_boostEnabled) return;
    _boostTimer += Time::Delta();
    _boostResetTimer += Time::Delta();
    if (_boostResetTimer >= _resetBoostTime) EndBoost();
}

void Player_DropResourceBooster::EndBoost()
{
    _boostEnabled = false;
    _boostTimer = _boostResetTimer = 0;
}

int Player_DropResourceBooster::GetDropAmount(int requiredAmount, int availableAmount) const
{
    return std::min({GetMaxAmount(), requiredAmount, availableAmount});
}

int Player_DropResourceBooster::GetMaxAmount() const
{
    // With a factor of 15, half a second gives 3.75, so 4; one second gives 15, cut to a maximum
    // of 10.
    const float grown = std::nearbyint(_boostTimer * _boostTimer * _boostModificator);
    return std::max(1, int(std::min(grown, float(_maxAmount))));
}
