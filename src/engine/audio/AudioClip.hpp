#pragma once
#include "engine/audio/SoundRecipe.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Routine.hpp"

struct Samples;

/// A sound. It is made from its recipe when it is first heard.
class AudioClip final : public Asset, public SoundRecipe {
public:
    DESCRIBED(AudioClip);
    /// The first call starts making the samples, on another thread. Returns none until they are ready.
    std::shared_ptr<const Samples> GetSamples();

private:
    Routine Make();

    bool _isAskedFor = false;
    std::shared_ptr<const Samples> _samples;
};
