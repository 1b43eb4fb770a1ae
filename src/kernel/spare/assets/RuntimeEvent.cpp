/*
 * Describes RuntimeEvent to the engine, with RaiseEvent as its one operation.
 */
#include "kernel/spare/assets/RuntimeEvent.hpp"

DESCRIBE(RuntimeEvent) { OPERATIONS(RaiseEvent); }
