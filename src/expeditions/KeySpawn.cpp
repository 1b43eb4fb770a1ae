/*
 * Describes `KeySpawn` to the object system with no fields or operations.
 */
#include "expeditions/KeySpawn.hpp"

DESCRIBE(KeySpawn) {}
