#pragma once
#include "camera/TransformFollower.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Tween.hpp"

/// The scene's camera, which follows the player as the most important of its presets says. Made from its template at
/// first use in a scene without one. The interface needs no camera of its own.
class CameraHandler final : public Component {
public:
    DESCRIBED(CameraHandler);
    static constexpr int order = -200;

    static CameraHandler& GetInstance();
    /// For those who only clean up behind them: none when nobody has made a camera yet.
    static CameraHandler* Instance();

    Ref<Camera> mainCamera;
    Ref<TransformFollower> mainCameraFollower;
    std::shared_ptr<const Object> leftByLook; ///< what a look has taken and left to the next one

    void AddPreset(const CameraTransformFollowerPresetData& preset);
    /// Takes a preset from the list. The last one there is stays in force even then.
    void RemovePreset(const CameraTransformFollowerPresetData& preset);
    /// Applies a preset that is not in the list.
    void SetCameraPreset(const CameraTransformFollowerPresetData& preset);

protected:
    void OnWake() override;

private:
    std::vector<CameraTransformFollowerPresetData> _presets; ///< by priority; the last one is in force
    Tween _zoom;
};
