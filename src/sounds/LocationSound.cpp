#include "sounds/LocationSound.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(LocationSound)
{
    FIELDS(mixerGroup, fadeTime);
    OPERATIONS(GiveWayTo);
}

void LocationSound::OnWake()
{
    _source = GetComponent<AudioSource>();
    if (!_source) _source = &Owner().AddComponent<AudioSource>();
    _source->isLooping = true;
    _source->group = mixerGroup;
}

/// Waits a frame, as the source may be switched on after this.
void LocationSound::OnEnabled()
{
    if (_isWanted) DelayCall(0, [this] { StartRoutine(PlayWithFadeIn()); });
}

Routine LocationSound::PlayWithFadeIn(float silence)
{
    constexpr float firstPictures = 1; // seconds in which a scene needs all cores
    _isWanted = true;
    if (silence > firstPictures) DelayCall(firstPictures, [this] { _source->Prepare(); });
    if (silence > 0) co_await Seconds{silence};
    while (!_source->Prepare()) co_await NextFrame{};
    _source->volume = 0;
    _source->Play();
    co_await FadeTo(1);
}

void LocationSound::GiveWayTo(AudioSource* other)
{
    StopAllRoutines(); // the sound may still be fading in
    StartRoutine(RestDuring(other));
}

Routine LocationSound::RestDuring(Ref<AudioSource> other)
{
    other->Play();
    co_await FadeTo(0);
    _source->Stop();
    while (other && !other->Prepare()) {
        other->SetTime(fadeTime); // up to there it is silent
        co_await NextFrame{};
    }
    while (other && other->IsPlaying()) co_await NextFrame{};
    co_await PlayWithFadeIn();
}

Routine LocationSound::FadeTo(float volume)
{
    const float before = _source->volume;
    for (float elapsed = Time::Delta(); elapsed < fadeTime; elapsed += Time::Delta()) {
        _source->volume = Lerp(before, volume, elapsed / fadeTime);
        co_await NextFrame{};
    }
    _source->volume = volume;
}
