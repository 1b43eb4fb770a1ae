/*
 * Describes a component without fields; the placing itself is inherited.
 */
#include "expeditions/levels/spawns/ChestSpawn.hpp"

DESCRIBE(ChestSpawn) {}
