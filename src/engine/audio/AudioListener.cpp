/*
 * Makes the listener enabled last the one that sounds are measured against.
 */
#include "engine/audio/AudioListener.hpp"
#include "engine/audio/Audio.hpp"

DESCRIBE(AudioListener) {}

void AudioListener::OnEnabled() { Audio::Get().listener = this; }
