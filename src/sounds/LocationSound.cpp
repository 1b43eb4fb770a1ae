#include "sounds/LocationSound.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(LocationSound) { FIELDS(mixerGroup, fadeTime); }

void LocationSound::OnWake()
{
    _source = GetComponent<AudioSource>();
    if (!_source) _source = &Owner().AddComponent<AudioSource>();
    _source->isLooping = true;
    _source->group = mixerGroup;
}

Routine LocationSound::PlayWithFadeIn()
{
    _source->volume = 0;
    _source->Play();
    for (float elapsed = Time::Delta(); elapsed < fadeTime; elapsed += Time::Delta()) {
        _source->volume = elapsed / fadeTime;
        co_await NextFrame{};
    }
    _source->volume = 1;
}
