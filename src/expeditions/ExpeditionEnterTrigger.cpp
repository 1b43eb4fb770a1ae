/*
 * Describes `ExpeditionEnterTrigger` to the object system with no fields or operations.
 */
#include "expeditions/ExpeditionEnterTrigger.hpp"

DESCRIBE(ExpeditionEnterTrigger) {}
