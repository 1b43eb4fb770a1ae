/*
 * Describes `DestroyDelayed` with a single operation, `SetDestroyDelay`, and no fields.
 */
#include "ui/sounds/world/DestroyDelayed.hpp"

DESCRIBE(DestroyDelayed) { OPERATIONS(SetDestroyDelay); }
