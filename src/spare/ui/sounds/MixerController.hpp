#pragma once
#include "engine/object/Component.hpp"

class AudioMixer;

/// Muffles the music.
class MixerController final : public Component {
public:
    DESCRIBED(MixerController);
    /// `value`: the new limit in Hz. `duration`: scaled seconds until it is reached.
    void SetMusicLowpass(float value, float duration);

private:
    Routine ChangeMusicLowpassOverTime(float value, float duration);

    Ref<AudioMixer> audioMixer;
};
