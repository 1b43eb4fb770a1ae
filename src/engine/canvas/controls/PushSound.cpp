/*
 * Shares one source through the engine, set by whichever `PushSound` was enabled last, and plays
 * its clip once per call, or nothing without a source.
 */
#include "engine/canvas/controls/PushSound.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioSource.hpp"

DESCRIBE(PushSound) { FIELDS(_source); }

namespace {
struct ScenePushSound {
    Ref<AudioSource> source;
};
}

void PushSound::OnEnabled() { Engine::Get().Shared<ScenePushSound>().source = _source; }

void PushSound::Play()
{
    if (const Ref<AudioSource>& source = Engine::Get().Shared<ScenePushSound>().source)
        source->PlayOneShot(source->clip.Get());
}
