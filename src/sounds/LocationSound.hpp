#pragma once
#include "engine/object/Component.hpp"

class AudioGroup;
class AudioSource;

/// A loop that belongs to a place. It fades in, and out where a scene asks for it. Plays through the `AudioSource` on
/// its object, or adds one.
class LocationSound : public Component {
public:
    DESCRIBED(LocationSound);
    void FadeOut(); ///< stops it in the end

protected:
    void OnWake() override;
    Routine PlayWithFadeIn();

    Ref<AudioSource> _source;

private:
    Routine FadeTo(float volume);
    Routine StopWithFadeOut();

    Ref<AudioGroup> mixerGroup;
    float fadeTime = 1; ///< seconds
};
