#include "camera/CameraHandler.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/CameraExtensions.hpp"

/// Lets the source beside it fade with the camera's distance, and fall silent out of view.
class UICameraDistance final : public Component {
public:
    DESCRIBED(UICameraDistance);

protected:
    void OnFirstFrame() override
    {
        audioSource = GetComponent<AudioSource>();
        uiCamera = CameraHandler::GetInstance().mainCamera;
        if (!uiCamera) Log::Warning("UICamera not found or does not have a Camera component attached.", this);
    }

    void OnFrame() override
    {
        if (audioSource) audioSource->volume = GetVolume();
    }

private:
    float GetVolume() const
    {
        if (!CameraExtensions::IsInFrustum(Owner().GetPosition(), uiCamera.Get())) return 0;
        const float distance = Distance(uiCamera->Owner().GetPosition(), Owner().GetPosition());
        return distance < maxVolumeDistance ? 1 - distance / maxVolumeDistance : 0;
    }

    float maxVolumeDistance = 10; ///< metres from which on it is silent

    Ref<AudioSource> audioSource;
    Ref<Camera> uiCamera;
};

DESCRIBE(UICameraDistance) { FIELDS(maxVolumeDistance); }
