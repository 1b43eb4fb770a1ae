#pragma once
#include "engine/object/Component.hpp"

class AudioMixer;

/// Muffles the music for whoever wants it now.
class MixerController final : public Component {
public:
    DESCRIBED(MixerController);
    /// `value`: Hz, reached after so many scaled seconds.
    void SetMusicLowpass(float value, float duration);

private:
    Routine ChangeMusicLowpassOverTime(float value, float duration);

    Ref<AudioMixer> audioMixer;
};
