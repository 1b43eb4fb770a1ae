/*
 * Describes `MagnitudeModificator` to the engine, with `_variableMagnitude` as its one field.
 */
#include "items/abilities/MagnitudeModificator.hpp"

DESCRIBE(MagnitudeModificator) { FIELDS(_variableMagnitude); }
