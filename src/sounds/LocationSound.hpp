#pragma once
#include "engine/object/Component.hpp"

class AudioGroup;
class AudioSource;

/// A loop that belongs to a place and fades in. It plays through the `AudioSource` on its object, which is added when
/// there is none.
class LocationSound : public Component {
public:
    DESCRIBED(LocationSound);

protected:
    void OnWake() override;
    Routine PlayWithFadeIn();

    Ref<AudioSource> _source;

private:
    Ref<AudioGroup> mixerGroup;
    float fadeTime = 1; ///< seconds
};
