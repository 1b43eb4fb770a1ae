#pragma once
#include "camera/TransformFollower.hpp"

class CameraHandler;
class GameplayAttributes;

/// The point of the player that the camera follows. Code that has sent the camera elsewhere calls `SetTarget` to bring
/// it back.
class PlayerCameraPoint final : public Component {
public:
    DESCRIBED(PlayerCameraPoint);
    static constexpr int order = -1;

    /// Whether the camera shows something other than the player, or is on its way there or back. Anything that the
    /// player must see waits until this is false.
    static bool IsCameraAway();

    /// Like `SetTarget`, but also switches the camera's follower on.
    void ApplyCamera(TransformFollower::InitialUpdateType updateType, float time);
    void SetTarget(TransformFollower::InitialUpdateType updateType, float time);
    /// Lets the camera follow the player again.
    void SetTarget();
    SceneObject* GetPoint() const; ///< what the camera has to follow now

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    Ref<SceneObject> _monowheelOffset; ///< the camera follows this object while he rides a monowheel

    Ref<CameraHandler> _cameraHandler;
    Ref<GameplayAttributes> _attrs;
    Vector3 _startPosition;
};
