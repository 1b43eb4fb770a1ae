#pragma once

#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class AudioClip;
class AudioSource;

/// A loop that sounds while the player is inside the trigger beside it, each time from another point and at another
/// pitch. A source beside it says how loud and in which group.
class AudioTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(AudioTrigger);

    void TryStartLoopSound(); ///< as chance has it
    void StartLoopSound();    ///< a loop that plays already goes on
    void StopLoopSound();

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    static bool IsPlayer(const Collider& collider);

    Ref<SceneObject> player;
    Ref<AudioClip> loopSound;
    float playChance = 100; ///< percent
    float minPitch = 0.95f, maxPitch = 1.05f;

    Ref<AudioSource> audioSource;
};
