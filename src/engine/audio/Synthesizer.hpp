#pragma once
#include "engine/audio/Samples.hpp"
#include "engine/audio/SoundRecipe.hpp"

/// Makes a sound from its recipe, always the same one. Takes from a millisecond for a knock to half a second for a
/// piece of music, so it runs on any thread.
Samples Synthesize(const SoundRecipe& recipe);
