#pragma once
#include "camera/TransformFollowerPresetData.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class Camera;
class NavigationAgent;
class TransformFollower;

/// The invisible object that the camera follows on the world map. The player drags it with one finger, and zooms with
/// two fingers or the wheel. `MoveTo` flies it to a place. The navigation mesh limits how far the player can look
/// around.
class DragTransform final : public Component {
public:
    DESCRIBED(DragTransform);
    struct ZoomSettings {
        bool enable = true;
        float zoomIntensity = 0.1f; ///< degrees a physics step for each unit of `UserInput::onZoom`
        float zoomRange = 10;       ///< degrees by which the view can grow wider
        float wheelStep = 2;        ///< degrees for each step of the wheel
        DESCRIBED(ZoomSettings);
    };

    /// Flies to the nearest point of the navigation mesh, and calls `callback` a second after arrival. With `instant`
    /// it jumps there and calls `callback` at once. A call during a flight does nothing, and its `callback` is never
    /// called.
    void MoveTo(Vector3 point, bool instant, std::function<void()> callback = {});
    void MoveTo(const SceneObject& target, bool instant, std::function<void()> callback = {});
    bool IsFlying() const { return _isMoveTo; }
    /// Stops the movement that the player's finger has caused.
    void Stop();

    /// True: the camera follows this object. False: it follows the player again.
    void SetEnable(bool enable);
    /// True: fingers and the wheel are ignored. Flights still work.
    void SetDisableMove(bool enable) { _disableMove = enable; }
    bool IsMoveDisabled() const { return _disableMove; }
    Ref<SceneObject> Center() const { return _center; }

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
    void Pull(Vector2 way);
    void Catch();
    void LetGo();
    void Glide();
    void UpdateZoom(bool onTouch, float direction);
    void TurnWheel(Vector2 pixel, float steps);
    void ZoomIn(float degrees);
    Routine Fly(Vector3 point);

    float _intensity = 1;     ///< metres for a drag over a tenth of the screen's short side
    float _timeStop = 2;      ///< seconds of gliding after a drag
    float _maxJumpPower = 20; ///< the higher, the further a quick swipe can push the map
    float _speedMoveTo = 35;  ///< metres a second
    ZoomSettings _zoomSettings;
    Ref<NavigationAgent> _agent;
    Ref<SceneObject> _border; ///< a child that must not move with this object; may be missing
    Ref<SceneObject> _center; ///< may be missing
    TransformFollowerPresetData _cameraPreset;
    float _uprightDistance = 1; ///< multiplies the camera's distance on upright screens

    bool _enable = false, _disableMove = false, _isMoveTo = false;
    float _timeTouch = 0;  ///< seconds since the finger touched the screen
    float _timerStop = 0;  ///< seconds since the finger left the screen
    Vector2 _speed;        ///< of the map under the finger, or as the finger left it; metres a second
    Vector2 _downMousePos; ///< where the finger touched the screen, in tenths of its short side
    float _mainFovDefault = 0, _targetFov = 0, _refFov = 0; ///< `_targetFov` is added to `_mainFovDefault`
    Ref<Camera> _camera;
    Ref<TransformFollower> _follower;
    TransformFollowerPresetData _cameraPresetDefault;
    std::function<void()> _onArrival; ///< what `MoveTo` was asked to call after the flight
    RoutineId _moveToRoutine = 0;
    /// From the first `MoveTo` on, this keeps windows from opening by themselves.
    PopupQueueElementTag _tag{"map camera tutorial"};
};
