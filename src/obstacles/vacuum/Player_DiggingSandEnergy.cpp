// What overheats the vacuum gun: energy that runs out, and a bag that is full.
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"

// ---- Energy

bool Player_DiggingSand::HasEnoughEnergy() const
{
    // The comparison is strict, so with a threshold of 0, which `Magnitude` also gives without a
    // gun, an energy of 0 is still too little.
    return Magnitude(VariableMagnitude::Weapon_VG_LowEnergyPercent) < EnergyNormalized();
}

void Player_DiggingSand::SpendEnergy(const SandPlaneGameplay& patch, const SandPlane::RecalculateInfo& info)
{
    const float cost = info.deltaAreaObsolete() * patch.Weight * _convertAreaToEnergyCoef * patch.AreaToEnergyCoef;
    _energy = std::max(_energy - cost, 0.0f);
    // With a threshold of 0.1 and 12 of 100 energy, a cost of 3 leaves 9: 0.1 < 0.09 fails, and
    // the gun overheats.
    if (HasEnoughEnergy()) return;
    Log::Info("VG. Начат перегрев! Недостаточно энергии. EnergyNormalized: " + std::to_string(EnergyNormalized()) +
              "; ThresholdCoef: " + std::to_string(Magnitude(VariableMagnitude::Weapon_VG_LowEnergyPercent)));
    BeginOverheated();
}

void Player_DiggingSand::Refill()
{
    _refillEnergyPauseTimer = std::max(_refillEnergyPauseTimer - Time::Delta(), -1.0f);
    // The pause runs down even while he digs, but energy comes back only after he has stopped.
    if (_refillEnergyPauseTimer > 0 || _isDiggind || _energy >= _maxEnergy) return;
    _energy =
        std::min(_energy + Magnitude(VariableMagnitude::Weapon_VG_RefillEnergyPerSec) * Time::Delta(), _maxEnergy);
}

float Player_DiggingSand::OverheatedReminedTime() const
{
    const float perSecond = Magnitude(VariableMagnitude::Weapon_VG_RefillEnergyPerSec);
    // At 40 of 100 energy and 20 a second this gives 3 seconds. A rate of 0 gives 0 instead of a
    // division by zero.
    return perSecond > 0 ? (_maxEnergy - _energy) / perSecond : 0;
}

// ---- Capacity

Ref<CommonItem> Player_DiggingSand::collectedResource() const { return _collectedResource; }
int Player_DiggingSand::CollectedAmount() const { return _inventory->Collection().GetAmount(_collectedResource); }

int Player_DiggingSand::Capacity() const
{
    return int(std::nearbyint(Magnitude(VariableMagnitude::Weapon_VG_ResourceCapacity)));
}

float Player_DiggingSand::GetResourceFillProgress() const
{
    const float capacity = Magnitude(VariableMagnitude::Weapon_VG_ResourceCapacity);
    return capacity > 0 ? float(CollectedAmount()) / capacity : 0;
}

bool Player_DiggingSand::HasFreeSpace() const
{
    return _unlimitedSpace || IsUsingSuperHoover || CollectedAmount() < Capacity();
}

// ---- Overheating

void Player_DiggingSand::UpdateHeat()
{
    constexpr float tolerance = 0.001f;
    const auto hasCooled = [this] {
        return !_useEnergy || Magnitude(VariableMagnitude::Weapon_VG_Overheating_AmountOfEnergyToStopPercent) <=
                                  EnergyNormalized() + tolerance;
    };
    // This can end a lack of energy, but not begin one. With a stop value of 0.5, a gun that
    // overheated at 0.1 stays hot until its energy is back at about 0.5, so it doesn't flicker
    // around the low threshold. Lack of room is judged afresh each time.
    SetHeat({.lacksEnergy = _heat.lacksEnergy && !hasCooled(), .lacksRoom = _useResourceCapacity && !HasFreeSpace()});
}

void Player_DiggingSand::SetHeat(Heat heat)
{
    const bool wasHot = IsOverheated(), isHot = heat.lacksEnergy || heat.lacksRoom;
    // Only the step from no cause to some cause counts. If the bag fills up while energy is
    // lacking, the pause doesn't start again and no event is raised.
    if (isHot && !wasHot) {
        OnOverheatedStart();
        onOverheated(true);
    }
    _heat = heat;
    if (wasHot && !isHot) onOverheated(false);
}

void Player_DiggingSand::OnOverheatedStart()
{
    constexpr float pause = 1; // seconds
    _refillEnergyPauseTimer = pause;
}
