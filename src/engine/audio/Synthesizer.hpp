#pragma once
#include "engine/audio/Samples.hpp"
#include "engine/audio/SoundRecipe.hpp"

/// Makes a sound from its recipe; the same recipe always gives the same sound. A knock takes a millisecond, a piece of
/// music a second. May be called on any thread.
Samples Synthesize(const SoundRecipe& recipe);
