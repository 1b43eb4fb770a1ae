/*
 * Describes the bench's single field, the panel that it holds.
 */
#include "upgrades/UpgradeBenchEquipment.hpp"

DESCRIBE(UpgradeBenchEquipment) { FIELDS(_upgradePanel); }
