#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class AudioSource;
class Camera;

/// The sounds of the gold chest, started by events in its animation clips.
class GoldenChestAnimations final : public Component {
public:
    DESCRIBED(GoldenChestAnimations);

    void PlayGoldenChestOpen();
    void PlayGoldenChestIdle(); ///< does nothing while the chest is out of view
    bool IsInCameraView() const;

protected:
    void OnFirstFrame() override;

private:
    bool HasCamera() const;

    Ref<AudioClip> chestOpen;
    AudioClips chestIdle;
    Ref<AudioSource> audioSource; ///< none = its own

    Ref<Camera> worldCamera;
};
