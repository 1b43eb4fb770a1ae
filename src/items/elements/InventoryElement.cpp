/*
 * Holds the descriptions of two item base types, without fields.
 */
#include "items/elements/UseableItem.hpp"

DESCRIBE(InventoryElement) {}
DESCRIBE(UseableItem) {}
