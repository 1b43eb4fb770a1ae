/*
 * Adds the player's feedback to the collecting of the base class, whose `OnPickUp` hook is reached
 * once a pickup has been accepted. The hook sends the bus event, then plays a sound and a
 * vibration. `OnWake` has to come first, because the vibration is built there.
 */
#include "player/collecting/Player_PickUpTrigger.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/services/EventBus.hpp"
#include "player/collecting/PickUpTarget.hpp"

DESCRIBE(Player_PickUpTrigger) { FIELDS(pickUpClips, audioSource); }

void Player_PickUpTrigger::OnWake()
{
    _bus = Owner().GetComponentInParent<EventBus>();
    _tapticBehaviour.emplace(TapticType::PickupResources, HapticType::LightImpact, false, true);
}

void Player_PickUpTrigger::OnPickUp(SceneObject& pickup)
{
    PickUpTarget::OnPickUpAction action;
    action.SetTarget(pickup);
    if (_bus) _bus->EventInvoke(action);
    PlaySound();
    _tapticBehaviour->RunTaptic(0);
}

void Player_PickUpTrigger::PlaySound()
{
    constexpr float lowestPitch = 0.9f, highestPitch = 1.1f;
    const auto* const clip = CollectionsExtensions::PickRandom(pickUpClips);
    // A missing clip or source costs only the sound: the vibration and the flight still follow.
    if (!clip || !audioSource) return Log::Warning("PickUpSound: No audio clips or audio source assigned.", this);
    audioSource->pitch = Random::Range(lowestPitch, highestPitch);
    audioSource->PlayOneShot(clip->Get());
}
