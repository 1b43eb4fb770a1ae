/*
 * Describes the component's one listed field, `_fx`, to the engine.
 */
#include "world/flamethrower/EquipViewFx.hpp"

DESCRIBE(EquipViewFx) { FIELDS(_fx); }
