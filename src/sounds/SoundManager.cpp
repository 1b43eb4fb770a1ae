/*
 * An instance that wakes while another is live destroys its own object, so the first one stays the
 * shared one.
 */
#include "sounds/SoundManager.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/object/Live.hpp"

DESCRIBE(SoundManager) {}

Ref<SoundManager> SoundManager::Instance() { return Live<SoundManager>(); }

void SoundManager::OnWake()
{
    if (Instance()) return Owner().Destroy();
    Live<SoundManager>() = this;
}

void SoundManager::PlaySound(AudioSource* source) const
{
    if (source) source->Play();
}
