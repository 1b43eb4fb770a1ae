/*
 * Plays a random throw sound of an item with varied pitch and volume, unless the cooldown is still
 * running.
 */
#include "resources/stock/CargoAddSound.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(CargoAddSound) { FIELDS(_audioSource, _minVolume, _maxVolume, _minPitch, _maxPitch, _cooldown); }

void CargoAddSound::Play(const CommonItem& item, bool isInView)
{
    const auto& clips = item.throwSounds();
    if (!_audioSource || clips.empty() || Time::Now() < _nextDropTime) return;
    // The cooldown also starts for a throw out of view, which can therefore silence a visible one
    // right after it.
    _nextDropTime = Time::Now() + _cooldown;
    if (!isInView) return;
    _audioSource->pitch = Random::Range(_minPitch, _maxPitch);
    AudioClip* const clip = clips[Random::Range(0, int(clips.size()))].Get();
    _audioSource->PlayOneShot(clip, Random::Range(_minVolume, _maxVolume));
}
