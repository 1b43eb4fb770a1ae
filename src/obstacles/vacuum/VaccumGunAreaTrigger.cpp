/*
 * Lowers each area once when it wakes, and keeps a list of the areas whose triggers the player
 * touches, to tell the first entry from the last exit.
 */
#include "obstacles/vacuum/VaccumGunAreaTrigger.hpp"
#include "engine/physics/Collider.hpp"

DESCRIBE(VaccumGunArea) {}
DESCRIBE(VaccumGunAreaTrigger) {}

void VaccumGunArea::OnWake()
{
    constexpr float depth = 1.5f; // metres
    Owner().SetPosition(Owner().GetPosition() - Vector3::up * depth);
}

void VaccumGunAreaTrigger::OnTriggerEnter(Collider& other)
{
    auto* const area = other.Owner().GetComponentInParent<VaccumGunArea>();
    if (!area) return;
    _areas.push_back(area);
    if (_areas.size() == 1) onTriggerEnter();
}

void VaccumGunAreaTrigger::OnTriggerExit(Collider& other)
{
    const auto* const area = other.Owner().GetComponentInParent<VaccumGunArea>();
    const auto entered = std::ranges::find(_areas, area, &Ref<VaccumGunArea>::Get);
    if (!area || entered == _areas.end()) return;
    // Takes out one entry only: after touching two triggers of one area, leaving the first raises
    // no exit.
    _areas.erase(entered);
    if (_areas.empty()) onTriggerExit();
}
