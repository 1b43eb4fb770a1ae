/*
 * Describes the one stored field of `MagnitudeModificator`: which number it computes.
 */
#include "items/skills/MagnitudeModificator.hpp"

DESCRIBE(MagnitudeModificator) { FIELDS(_variableMagnitude); }
