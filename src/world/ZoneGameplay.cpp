/*
 * Describes the zone's open flag as a field to the engine.
 */
#include "world/ZoneGameplay.hpp"

DESCRIBE(ZoneGameplay) { FIELDS(isOpen); }
