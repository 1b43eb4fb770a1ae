#pragma once
#include "camera/TransformFollower.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Tween.hpp"

/// The scene's camera, which follows the player. It can hold several presets; the one with the highest priority says
/// how the camera follows. If a scene has no camera, one is made from the template at first use.
class CameraHandler final : public Component {
public:
    DESCRIBED(CameraHandler);
    static constexpr int order = -200;

    static CameraHandler& GetInstance();
    /// Like `GetInstance`, but never makes a camera: returns none when there is none yet.
    static Ref<CameraHandler> Instance();

    Ref<Camera> mainCamera;
    Ref<TransformFollower> mainCameraFollower;
    /// What a camera flight took from the player and did not give back, such as the HUD. He gets it back at the end of
    /// the next flight. See `CameraCutaway::LeaveToNext`.
    std::shared_ptr<const Object> leftByLook;

    void AddPreset(const CameraTransformFollowerPresetData& preset);
    /// Removes a preset. If no other preset is left, the camera keeps its present settings.
    void RemovePreset(const CameraTransformFollowerPresetData& preset);
    /// Applies a preset at once, without adding it.
    void SetCameraPreset(const CameraTransformFollowerPresetData& preset);
    /// Lets the camera follow as smoothly again as the preset in force says.
    void RestoreSmoothing();

protected:
    void OnWake() override;

private:
    /// From the lowest priority to the highest. The last one is in force.
    std::vector<CameraTransformFollowerPresetData> _presets;
    Tween _zoom;
};
