/*
 * Runs a villager's work on a resource: `SetTarget` comes first, `PlayExtract` starts the swing,
 * and each `OnExtract` deals the damage and puts the drop into the inventory. Without a live
 * target, `OnFrame` ends the swing.
 */
#include "villagers/people/CharacterExtractionSystem.hpp"
#include "engine/animation/Animator.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"

DESCRIBE(CharacterExtractionSystem)
{
    FIELDS(_damage, _animator, _inventory, _extractAnimation, _onPlay, _onStop);
    OPERATIONS(SetDamage, OnExtract);
}

void CharacterExtractionSystem::PlayExtract()
{
    _isSwinging = true;
    _extractAnimation.Play(*_animator);
    _onPlay();
}

void CharacterExtractionSystem::OnFrame()
{
    if (_isSwinging && (!_resource || _resource->IsDestructed())) StopExtract();
}

void CharacterExtractionSystem::StopExtract()
{
    _resource = nullptr;
    // The target is dropped even when he is not swinging, but a repeated call does not raise
    // `_onStop` again.
    if (!std::exchange(_isSwinging, false)) return;
    _onStop();
    _extractAnimation.Stop();
}

void CharacterExtractionSystem::OnExtract()
{
    if (_resource) _resource->Extract(_damage, [this](const ExtractableResource::DropData& drop) { GetDrop(drop); });
}

void CharacterExtractionSystem::GetDrop(const ExtractableResource::DropData& drop)
{
    if (drop.Resource && drop.Count > 0) _inventory->AddInventoryItem(drop.Resource, drop.Count);
}
