/*
 * Picks what the hint of an unlock condition shows, and describes its fields.
 */
#include "quest_kinds/crafting/RecipeUnlockCondition.hpp"
#include "items/elements/CommonItem.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/PickUpResource.hpp"

DESCRIBE(RecipeUnlockCondition)
{
    FIELDS(_hasPickUp, _pickUpResource, _useKey, _pickUpKey, _requirement, _requirementCount);
}

void RecipeUnlockCondition::ShowHint(SceneObject* target) const
{
    const PickUpResource* pickup = _hasPickUp && _useKey ? _pickUpKey.Reference() : nullptr;
    if (!pickup) pickup = _pickUpResource.Get();
    // A given target wins over the pickup; with neither, null is passed on.
    CameraStaticService::ShowTutorCamera(target || !pickup ? target : &pickup->Owner());
}
