/*
 * Turns a trigger contact into a flight to the inventory, or into the refusal animation if the
 * collection cannot add the resource's type.
 */
#include "player/collecting/CharacterPickUpTrigger.hpp"
#include "engine/physics/Collider.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/IPickUpResource.hpp"
#include "items/inventory/CharacterInventory.hpp"

DESCRIBE(CharacterPickUpTrigger) { FIELDS(_pickUpTweenTarget, _inventory); }

void CharacterPickUpTrigger::OnTriggerEnter(Collider& other)
{
    auto* const pickup = other.GetComponent<IPickUpResource>();
    if (!pickup) return;
    if (!_inventory->Collection().CanAddElement(pickup->resourceType())) return pickup->IgnorePickUpAnimation_Play();
    // Runs ahead of `TweenTo`, so a subclass gets the pickup before its flight is started.
    OnPickUp(other.Owner());
    pickup->TweenTo(*_inventory, *_pickUpTweenTarget);
}
