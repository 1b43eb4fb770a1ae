/*
 * Describes a component without fields, which can switch off its object.
 */
#include "expeditions/levels/spawns/BlueprintSpawn.hpp"

DESCRIBE(BlueprintSpawn) {}
