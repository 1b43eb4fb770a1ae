#pragma once
#include "camera/TransformFollower.hpp"

class CameraHandler;
class GameplayAttributes;

/// The point of the player that the camera follows. Whoever has borrowed the camera gives it back here.
class PlayerCameraPoint final : public Component {
public:
    DESCRIBED(PlayerCameraPoint);
    static constexpr int order = -1;

    /// Whether the camera shows something else, or is on its way there or back: whoever wants to be seen waits.
    static bool IsCameraAway();

    /// Like `SetTarget`, and switches the follower on.
    void ApplyCamera(TransformFollower::InitialUpdateType updateType, float time);
    void SetTarget(TransformFollower::InitialUpdateType updateType, float time);
    /// Only tells the camera whom to follow.
    void SetTarget();
    SceneObject* GetPoint() const; ///< what it follows now

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    Ref<SceneObject> _monowheelOffset; ///< takes the place of this point while he rides

    Ref<CameraHandler> _cameraHandler;
    Ref<GameplayAttributes> _attrs;
    Vector3 _startPosition;
};
