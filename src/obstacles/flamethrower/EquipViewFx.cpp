/*
 * Lists `_fx` as the one described field of the component.
 */
#include "obstacles/flamethrower/EquipViewFx.hpp"

DESCRIBE(EquipViewFx) { FIELDS(_fx); }
