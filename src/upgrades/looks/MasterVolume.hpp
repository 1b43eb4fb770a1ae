#pragma once
#include "engine/audio/AudioMixer.hpp"

/// False while the game's sound is turned down for a change of the scene. True without a mixer.
inline bool IsMasterVolumeUp(const AudioMixer* mixer, const std::string& parameter)
{
    return !mixer || mixer->GetFloat(parameter) >= 0;
}
