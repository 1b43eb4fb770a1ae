/*
 * Registers both dictionaries as fields of the asset.
 */
#include "sounds/AudioDatabase.hpp"

DESCRIBE(AudioDatabase) { FIELDS(music, clips); }
