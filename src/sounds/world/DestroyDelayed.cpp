/*
 * Describes a component whose operation passes a delay on to its object.
 */
#include "sounds/world/DestroyDelayed.hpp"

DESCRIBE(DestroyDelayed) { OPERATIONS(SetDestroyDelay); }
