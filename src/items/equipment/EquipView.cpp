/*
 * Resets the pivot's position, rotation and scale, unless it is missing or the flag is off.
 */
#include "items/equipment/EquipView.hpp"

DESCRIBE(EquipView) { FIELDS(_resetTransformIfHasEquipPickup, _pivot); }

void EquipView::ShowAsPickup() const
{
    if (!_pivot || !_resetTransformIfHasEquipPickup) return;
    _pivot->SetLocalPosition({});
    _pivot->SetLocalRotation({});
    _pivot->SetLocalScale(Vector3::one);
}
