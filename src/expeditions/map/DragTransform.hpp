#pragma once
#include "camera/TransformFollowerPresetData.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class Camera;
class NavigationAgent;
class TransformFollower;

/// The unseen rig that the camera follows on the world map. A finger pushes it and lets it glide out, two fingers or
/// the wheel zoom, and others fly it to a place. It walks on the navigation mesh: that is all the view can cover.
class DragTransform final : public Component {
public:
    DESCRIBED(DragTransform);
    struct ZoomSettings {
        bool enable = true;
        float zoomIntensity = 0.1f; ///< degrees for each unit of a pinch, in each frame
        float zoomRange = 10;       ///< degrees by which the view can grow wider
        float wheelStep = 2;        ///< degrees
        DESCRIBED(ZoomSettings);
    };

    /// Flies to the nearest point of the mesh. `callback` comes a second after it has arrived; with `instant` inside
    /// the call. During a flight the call is refused, and never calls back.
    void MoveTo(Vector3 point, bool instant, std::function<void()> callback = {});
    void MoveTo(const SceneObject& target, bool instant, std::function<void()> callback = {});
    bool IsFlying() const { return _isMoveTo; }
    /// Ends any push or glide.
    void Stop();

    /// Takes the camera, or gives it back to the player.
    void SetEnable(bool enable);
    /// Keeps fingers and the wheel from moving it; flights go on.
    void SetDisableMove(bool enable) { _disableMove = enable; }
    SceneObject* Center() const { return _center.Get(); }

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void TakeCamera();
    void ApplyPreset();
    void ReturnCamera();
    void UpdatePosition(bool onTouch, Vector2 direction);
    void TimeTouch();
    void Glide();
    void UpdateZoom(bool onTouch, float direction);
    void TurnWheel(Vector2 pixel, float steps);
    void ZoomIn(float degrees);
    Routine Fly(Vector3 point);

    float _intensity = 1;     ///< metres for each unit of a drag
    float _timeStop = 2;      ///< seconds for which it glides
    float _maxJumpPower = 20; ///< bounds the push of a flick
    float _speedMoveTo = 35;  ///< metres a second
    ZoomSettings _zoomSettings;
    Ref<NavigationAgent> _agent;
    Ref<SceneObject> _border; ///< stays behind when the rig moves; may be missing
    Ref<SceneObject> _center; ///< may be missing
    TransformFollowerPresetData _cameraPreset;
    float _uprightDistance = 1; ///< so many times further away on a screen that is higher than wide

    bool _enable = false, _disableMove = false, _isMoveTo = false;
    float _timeTouch = 0; ///< seconds since the finger came down
    float _timerStop = 0; ///< seconds since it has left
    Vector3 _offset;      ///< by which the land moves in each frame
    Vector3 _offsetUp;    ///< what `_offset` was when the finger left
    Vector2 _downMousePos, _lastDirection;
    float _mainFovDefault = 0, _targetFov = 0, _refFov = 0; ///< the target counts from the default
    Ref<Camera> _camera;
    Ref<TransformFollower> _follower;
    TransformFollowerPresetData _cameraPresetDefault;
    std::function<void()> _onArrival; ///< of the present flight
    RoutineId _moveToRoutine = 0;
    PopupQueueElementTag _tag{"map camera tutorial"}; ///< from the first flight on: no offer interrupts the map
};
