#pragma once

#include "engine/audio/AudioClip.hpp"
#include "engine/math/Random.hpp"

/// Variants of one sound.
using AudioClips = std::vector<Ref<AudioClip>>;

/// Picks one by chance; none when there are no variants.
inline AudioClip* PickClip(const AudioClips& clips)
{
    return clips.empty() ? nullptr : clips[Random::Range(0, int(clips.size()))].Get();
}
