#pragma once

#include "engine/object/Component.hpp"

class AudioSource;
class ParticleSystem;

/// What is seen and heard of a tool while it works: a flame, a stream of sand. It stands on the tool's model.
class VisualEffect final : public Component {
public:
    DESCRIBED(VisualEffect);

    void Play(); ///< does nothing if the effect already plays
    void Stop();

protected:
    void OnEnabled() override { ShowObjects(false); }
    void OnAfterFrame() override;
    void OnDisabled() override { Stop(); }
    void OnDestroyed() override;

private:
    void ShowObjects(bool isShown) const;
    static void PlaySound(AudioSource& source);

    Ref<ParticleSystem> Instance; ///< the particles; after the first `Play` they move with this object, and end with it
    std::vector<Ref<SceneObject>> _activatedObjectsInPlayMode;
    Ref<AudioSource> startSound, loopSound, stopSound; ///< without a `loopSound`, no sound is played
    float loopDelay = 0.5f;                            ///< seconds from `startSound` to `loopSound`

    bool _isPlaying = false;
    Ref<ParticleSystem> _instance;
    RoutineId _loopStart = 0;
};
