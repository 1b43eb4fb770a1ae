/*
 * Plays a chest's opening and idle sounds through one audio source. The first frame settles the
 * source and the camera that later calls rely on; without a source both sounds are skipped.
 */
#include "sounds/world/GoldenChestAnimations.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/space/CameraExtensions.hpp"

DESCRIBE(GoldenChestAnimations)
{
    FIELDS(chestOpen, chestIdle, audioSource);
    OPERATIONS(PlayGoldenChestOpen, PlayGoldenChestIdle);
}

void GoldenChestAnimations::OnFirstFrame()
{
    if (!audioSource) audioSource = GetComponent<AudioSource>();
    if (!audioSource)
        Log::Error("AudioSource component is missing from this SceneObject. Please add an AudioSource component.",
                   this);

    worldCamera = CameraHandler::GetInstance().mainCamera;
    // Called just for its warning, so that a lacking camera shows up in the log at the start.
    HasCamera();
}

void GoldenChestAnimations::PlayGoldenChestOpen()
{
    if (!audioSource || !chestOpen) return;
    // Both sounds share the source, so this takes the place of an idle clip.
    audioSource->clip = chestOpen;
    audioSource->Play();
}

void GoldenChestAnimations::PlayGoldenChestIdle()
{
    if (chestIdle.empty() || !audioSource || !IsInCameraView()) return;
    audioSource->clip = PickClip(chestIdle);
    audioSource->Play();
}

bool GoldenChestAnimations::IsInCameraView() const
{
    // The camera is tested first, as the frustum test needs one. Without a camera the chest counts
    // as out of view.
    return HasCamera() && CameraExtensions::IsInFrustum(Owner().GetPosition(), worldCamera.Get());
}

/// The log tells when it has none.
bool GoldenChestAnimations::HasCamera() const
{
    if (!worldCamera) Log::Warning("World Camera not found or does not have a Camera component attached.", this);
    return bool(worldCamera);
}
