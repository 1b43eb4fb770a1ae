/*
 * Exposes the raising of the event as a described operation.
 */
#include "spare/kernel/assets/RuntimeEvent.hpp"

DESCRIBE(RuntimeEvent) { OPERATIONS(RaiseEvent); }
