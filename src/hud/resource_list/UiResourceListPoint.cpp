/*
 * Describes `UiResourceListPoint` to the engine, with no fields or operations.
 */
#include "hud/resource_list/UiResourceListPoint.hpp"

DESCRIBE(UiResourceListPoint) {}
