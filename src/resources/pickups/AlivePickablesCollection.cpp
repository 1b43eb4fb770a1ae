/*
 * Describes the collection without fields, as pickups fill it at run time.
 */
#include "resources/pickups/AlivePickablesCollection.hpp"

DESCRIBE(AlivePickablesCollection) {}
