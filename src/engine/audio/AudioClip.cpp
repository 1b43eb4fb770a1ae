/*
 * Makes a clip's samples at most once, in a job that works on its own copy of the recipe; until
 * the coroutine stores the result, callers get a null pointer.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/Synthesizer.hpp"
#include "engine/object/Routines.hpp"
#include "engine/time/Jobs.hpp"

DESCRIBE(AudioClip) {}

std::shared_ptr<const Samples> AudioClip::GetSamples()
{
    if (!std::exchange(_isAskedFor, true)) StartRoutine(*this, Make());
    return _samples;
}

Routine AudioClip::Make()
{
    const auto making = Jobs::Start([recipe = SoundRecipe(*this)] { return Synthesize(recipe); });
    Samples samples = co_await making.Result();
    _samples = std::make_shared<const Samples>(std::move(samples));
}
