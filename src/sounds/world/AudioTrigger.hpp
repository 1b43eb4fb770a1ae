#pragma once

#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class AudioClip;
class AudioSource;

/// A loop that plays while the player is inside the trigger on the same object. Each time it starts at a random point
/// of the clip and at a random pitch. The `AudioSource` on the object sets its volume and group.
class AudioTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(AudioTrigger);

    void TryStartLoopSound(); ///< starts the loop with the probability `playChance`
    void StartLoopSound();    ///< does nothing while the loop plays
    void StopLoopSound();
    /// Ends the sound for good. Its object goes off, too, unless that is `thing`, or holds it.
    void EndFor(const SceneObject& thing);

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
