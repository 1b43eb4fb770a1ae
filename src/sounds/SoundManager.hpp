#pragma once

#include "engine/object/Component.hpp"

class AudioSource;

/// Starts the sounds of tools. A scene has one.
class SoundManager final : public Component {
public:
    DESCRIBED(SoundManager);

    static Ref<SoundManager> Instance(); ///< none in a scene without one

    /// Plays the source from its start. Does nothing without a source.
    void PlaySound(AudioSource* source) const;

protected:
    void OnWake() override;
};
