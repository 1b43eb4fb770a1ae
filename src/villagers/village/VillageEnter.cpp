/*
 * Shows a ring at an entrance while at least one villager is on his way there. Adding and removing
 * villagers keeps the list, and SetZone starts an animation only when the ring's state really
 * changes.
 */
#include "villagers/village/VillageEnter.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/village/VillageManager.hpp"

DESCRIBE(VillageEnter)
{
    FIELDS(_enterType, _enterArea, _spriteZone);
    OPERATIONS(SetZone);
}

void VillageEnter::OnWake()
{
    // The flag starts as true, so this call counts as a change and hides the ring. If it started
    // as false, SetZone would return at once.
    SetZone(false);
    DiNodeExternal::Get<VillageManager>()->AddVillageEnterPoint(*this);
}

void VillageEnter::AddVillager(SceneObject* villager)
{
    // Drops an earlier entry first, so a villager added twice is listed once.
    std::erase(_villagers, villager);
    _villagers.emplace_back(villager);
    SetZone(true);
}

void VillageEnter::RemoveVillager(SceneObject* villager)
{
    std::erase(_villagers, villager);
    SetZone(!_villagers.empty());
}

void VillageEnter::SetZone(bool enable)
{
    constexpr float growTime = 0.25f, shrinkTime = 0.15f, breath = 1.08f, breathTime = 1.5f, turnTime = 10;
    if (std::exchange(_enable, enable) == enable) return;
    SceneObject& ring = *_spriteZone;
    // Stops the endless breathing and turning, which would disturb the shrinking, and a shrink
    // still under way, which could switch off a ring that is wanted again.
    Tween::KillAllOf(ring);
    if (!enable) {
        Tween::Scale(ring, 0, shrinkTime).Ease(Linear).OnComplete([&ring] { ring.SetActive(false); });
        return;
    }
    ring.SetActive(true);
    Tween::Scale(ring, 1, growTime).From(0.f).Ease(OutBack).OnComplete([&ring] {
        Tween::Scale(ring, breath, breathTime).Ease(Linear).BackAndForth();
        Tween::Turn(ring, {0, 360, 0}, turnTime).Ease(Linear).Onwards();
    });
}
