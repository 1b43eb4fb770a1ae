/*
 * Describes RaiseEvent as an operation, with no fields beside it.
 */
#include "kernel/assets/RuntimeEvent.hpp"

DESCRIBE(RuntimeEvent) { OPERATIONS(RaiseEvent); }
