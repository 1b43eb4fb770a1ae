/*
 * A marker without data or behaviour: its presence is all it tells.
 */
#include "spare/player/character/HorizontalClimbTrigger.hpp"

DESCRIBE(HorizontalClimbTrigger) {}
