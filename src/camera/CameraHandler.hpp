#pragma once
#include "camera/TransformFollower.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Tween.hpp"

/// The scene's camera, which follows the player. The preset with the highest priority says how. If a scene has no
/// camera, one is made from the template at first use.
class CameraHandler final : public Component {
public:
    DESCRIBED(CameraHandler);
    static constexpr int order = -200;

    static CameraHandler& GetInstance();
    /// Like `GetInstance`, but never makes a camera: returns none when there is none yet.
    static CameraHandler* Instance();

    Ref<Camera> mainCamera;
    Ref<TransformFollower> mainCameraFollower;
    /// What a camera flight took from the player and did not give back, such as the HUD. He gets it back at the end of
    /// the next flight. See `CameraCutaway::LeaveToNext`.
    std::shared_ptr<const Object> leftByLook;

    void AddPreset(const CameraTransformFollowerPresetData& preset);
    /// Removes a preset from the list. If it was the last one, the camera keeps its settings.
    void RemovePreset(const CameraTransformFollowerPresetData& preset);
    /// Applies a preset that is not in the list.
    void SetCameraPreset(const CameraTransformFollowerPresetData& preset);

protected:
    void OnWake() override;

private:
    std::vector<CameraTransformFollowerPresetData> _presets; ///< by priority; the last one is in force
    Tween _zoom;
};
