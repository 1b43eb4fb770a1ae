#include "engine/audio/AudioClip.hpp"
#include "engine/audio/Synthesizer.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(AudioClip) {}

std::shared_ptr<const Samples> AudioClip::GetSamples()
{
    if (_samples) return _samples;
    if (!_making.valid()) _making = std::async(std::launch::async, Synthesize, SoundRecipe(*this));
    if (_making.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return nullptr;
    try {
        _samples = std::make_shared<const Samples>(_making.get());
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
        _samples = std::make_shared<const Samples>(Samples{rate, {{}}});
    }
    return _samples;
}
