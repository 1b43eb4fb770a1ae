#pragma once
#include "engine/object/Component.hpp"

class AudioMixer;

/// Muffles the music.
class MixerController final : public Component {
public:
    DESCRIBED(MixerController);
    /// `value`: the highest pitch that can still be heard, in Hz. `duration`: seconds of game time until the change is
    /// complete.
    void SetMusicLowpass(float value, float duration);

private:
    Routine ChangeMusicLowpassOverTime(float value, float duration);

    Ref<AudioMixer> audioMixer;
};
