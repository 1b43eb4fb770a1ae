/*
 * Describes the item and tier that a pickup holds.
 */
#include "items/equipment/EquipPickup.hpp"

DESCRIBE(EquipPickup) { FIELDS(_equipItem, _level); }
