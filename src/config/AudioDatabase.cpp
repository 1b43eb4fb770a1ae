/*
 * Lists `music` and `clips` as the described fields of the audio database.
 */
#include "config/AudioDatabase.hpp"

DESCRIBE(AudioDatabase) { FIELDS(music, clips); }
