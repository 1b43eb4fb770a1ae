/*
 * Plays a looping sound while the player's collider is inside the trigger. Waking finds or adds
 * the audio source and loads the loop into it, so that must come before any start. An entry goes
 * through the chance roll to the real start, and an exit stops the same source.
 */
#include "sounds/world/AudioTrigger.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/math/Random.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(AudioTrigger)
{
    FIELDS(player, loopSound, playChance, minPitch, maxPitch);
    OPERATIONS(TryStartLoopSound, StartLoopSound, StopLoopSound);
}

void AudioTrigger::OnWake()
{
    audioSource = GetComponent<AudioSource>();
    if (!audioSource) audioSource = &Owner().AddComponent<AudioSource>();
    audioSource->isLooping = true;
    audioSource->clip = loopSound;
}

void AudioTrigger::OnFirstFrame()
{
    if (!player) player = DiNodeExternal::TryGet<SceneObject>("player-root-go"); // a template can't name him
    if (!player) Log::Error("Player is not assigned!", this);
}

/// Counts only his body, not the triggers that he carries around.
bool AudioTrigger::IsPlayer(const Collider& collider)
{
    return !collider.IsTrigger() && collider.Owner().tag == "Player";
}

void AudioTrigger::OnTriggerEnter(Collider& other)
{
    if (IsPlayer(other) && IsLive()) TryStartLoopSound();
}

void AudioTrigger::OnTriggerExit(Collider& other)
{
    if (IsPlayer(other)) StopLoopSound();
}

void AudioTrigger::TryStartLoopSound()
{
    // The roll lies between 0 and 100: a `playChance` of 30 starts the loop on about 30 of 100
    // tries, and 100 starts it on every one.
    if (Random::Range(0.f, 100.f) <= playChance)
        StartLoopSound();
    else
        Log::Info("Loop sound skipped due to playChance setting.");
}

void AudioTrigger::StartLoopSound()
{
    // A loop that already plays keeps its place and pitch instead of jumping to new ones.
    if (!audioSource || !audioSource->clip || audioSource->IsPlaying()) return;
    audioSource->pitch = Random::Range(minPitch, maxPitch);
    audioSource->SetTime(Random::Range(0.f, audioSource->clip->length));
    audioSource->Play();
}

void AudioTrigger::StopLoopSound()
{
    if (audioSource) audioSource->Stop();
}

void AudioTrigger::EndFor(const SceneObject& thing)
{
    // Turning the object off would take a `thing` below it along, so in that case just the loop
    // and this component end.
    if (!thing.IsChildOf(Owner())) return Owner().SetActive(false);
    StopLoopSound();
    SetEnabled(false);
}
