/*
 * Plays the sounds of a wall going up, each picked from a list and given an object of its own at
 * the wall's position.
 */
#include "sounds/world/WallAnimation.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(WallAnimation)
{
    FIELDS(audioClipsArray1, audioClipsArray2, audioClipsArray3, FinalAudioClips, mixerGroup, spatialBlend, minVolume,
           maxVolume, minPitch, maxPitch);
    OPERATIONS(PlayRandomSounds, PlayWallSetFinal);
}

void WallAnimation::PlayRandomSounds()
{
    // The three picks don't depend on each other: an empty list logs a warning, and the others
    // still play.
    PlayOneOf(audioClipsArray1);
    PlayOneOf(audioClipsArray2);
    PlayOneOf(audioClipsArray3);
}

void WallAnimation::PlayOneOf(const AudioClips& clips) const
{
    AudioClip* const clip = PickClip(clips);
    if (!clip) return Log::Warning("Попытка воспроизведения звука из пустого массива.", this);

    SceneObject& object = SceneObject::Create("AudioSource");
    object.SetPosition(Owner().GetPosition());

    // A separate source for each clip lets them overlap, each with its own random volume and
    // pitch.
    auto& source = object.AddComponent<AudioSource>();
    source.clip = clip;
    source.group = mixerGroup;
    source.spatialBlend = spatialBlend;
    source.volume = Random::Range(minVolume, maxVolume);
    source.pitch = Random::Range(minPitch, maxPitch);
    source.PlayAndEnd();
}
