#pragma once
#include "engine/object/Component.hpp"

class AudioSource;

/// The sound with which every button and switch answers a tap. A scene needs one `PushSound`; without it they are
/// silent.
class PushSound final : public Component {
public:
    DESCRIBED(PushSound);
    static void Play();

protected:
    void OnEnabled() override;

private:
    Ref<AudioSource> _source; ///< its clip is the sound
};
