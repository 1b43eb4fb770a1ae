/*
 * Registers the two ends of the fill range as fields.
 */
#include "obstacles/RadialProgressBar_FillAmountConverter.hpp"

DESCRIBE(RadialProgressBar_FillAmountConverter) { FIELDS(_min, _max); }
