#pragma once
#include "engine/object/Component.hpp"

struct TransformFollowerPresetData;

/// Moves and turns its object smoothly after another one, such as the camera after the player.
class TransformFollower final : public Component {
public:
    DESCRIBED(TransformFollower);
    enum class PositionMode : int {
        worldMode, ///< the offset counts along the axes of the world
        localMode, ///< along those of the target
        manualMode,
        None
    };
    enum class RotationMode : int { worldMode, localMode, manualMode, lookAtMode, None };

    PositionMode positionMode = PositionMode::worldMode;
    RotationMode rotationMode = RotationMode::worldMode;
    Vector3 positionOffset, eulerOffset;
    Vector3 targetPosition, targetEulerRotation;                ///< of the manual modes
    float positionSmoothDamp = 0.1f, rotationSmoothDamp = 0.1f; ///< seconds
    Ref<SceneObject> target;

    void SetPreset(const TransformFollowerPresetData& preset);
    /// Jumps to where it belongs.
    void ForceUpdate();

protected:
    void OnWake() override;
    void OnAfterFrame() override;

private:
    Vector3 GetFollowPosition() const;
    Vector3 GetFollowAngles() const;

    Vector3 vel, refEuler;
};
ENUM_NAMES(TransformFollower::PositionMode, worldMode, localMode, manualMode, None)
ENUM_NAMES(TransformFollower::RotationMode, worldMode, localMode, manualMode, lookAtMode, None)

/// How a follower follows.
struct TransformFollowerPresetData {
    Vector3 positionOffset, eulerOffset;
    float positionDamping = 0.1f, rotationDamping = 0.1f; ///< seconds
    TransformFollower::PositionMode positionMode = TransformFollower::PositionMode::worldMode;
    TransformFollower::RotationMode rotationMode = TransformFollower::RotationMode::worldMode;
    bool operator==(const TransformFollowerPresetData&) const = default;
    DESCRIBED(TransformFollowerPresetData);
};

/// The same for a camera.
struct CameraTransformFollowerPresetData : TransformFollowerPresetData {
    float fov = 34;   ///< degrees
    int priority = 0; ///< the highest one counts
    bool operator==(const CameraTransformFollowerPresetData&) const = default;
    DESCRIBED(CameraTransformFollowerPresetData);
};
