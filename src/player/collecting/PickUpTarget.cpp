/*
 * Registers the marker component, which has no fields to author.
 */
#include "player/collecting/PickUpTarget.hpp"

DESCRIBE(PickUpTarget) {}
