#pragma once
#include "engine/audio/AudioMixer.hpp"

/// False while a change of the scene has turned the game down. The mixer may be missing.
inline bool IsMasterVolumeUp(const AudioMixer* mixer, const std::string& parameter)
{
    return !mixer || mixer->GetFloat(parameter) >= 0;
}
