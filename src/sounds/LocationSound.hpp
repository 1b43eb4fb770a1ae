#pragma once
#include "engine/object/Component.hpp"

class AudioGroup;
class AudioSource;

/// A loop that belongs to a place, and fades in. Plays through the `AudioSource` on its object, or adds one. Switched
/// off and on again, it begins anew.
class LocationSound : public Component {
public:
    DESCRIBED(LocationSound);
    /// Starts the other sound, which begins with a silence, and fades out meanwhile. Once that is over, this one begins
    /// anew.
    void GiveWayTo(AudioSource* other);

protected:
    void OnWake() override;
    void OnEnabled() override;
    Routine PlayWithFadeIn(float silence = 0); ///< `silence`: seconds before it

    Ref<AudioSource> _source;

private:
    Routine FadeTo(float volume);
    Routine RestDuring(Ref<AudioSource> other);

    Ref<AudioGroup> mixerGroup;
    float fadeTime = 1; ///< seconds

    bool _isWanted = false; ///< plays, or is about to
};
