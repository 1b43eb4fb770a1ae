#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class AudioGroup;

/// The sounds of a wall that is being put up.
class WallAnimation final : public Component {
public:
    DESCRIBED(WallAnimation);

    /// Plays one clip of each of the three lists, all together.
    void PlayRandomSounds();
    void PlayWallSetFinal() { PlayOneOf(FinalAudioClips); }

private:
    void PlayOneOf(const AudioClips& clips) const;

    AudioClips audioClipsArray1, audioClipsArray2, audioClipsArray3, FinalAudioClips;
    Ref<AudioGroup> mixerGroup;
    float spatialBlend = 0.7f;
    float minVolume = 0.7f, maxVolume = 1;
    float minPitch = 0.85f, maxPitch = 1.1f;
};
