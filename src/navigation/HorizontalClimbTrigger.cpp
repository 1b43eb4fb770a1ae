/*
 * Registers HorizontalClimbTrigger with an empty description, without fields or operations.
 */
#include "navigation/HorizontalClimbTrigger.hpp"

DESCRIBE(HorizontalClimbTrigger) {}
