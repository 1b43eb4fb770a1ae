/*
 * Lets the player drag an object across the navigation mesh, with the main camera following it
 * while this is enabled. Drag events pull the agent and measure a speed; once the finger lifts,
 * the frames glide on with that speed until it has run out. Zoom is an offset to the camera's own
 * field of view, approached smoothly. A flight to a point locks out dragging, gliding and zooming
 * until it ends. The camera must be taken before it is returned, since returning restores what was
 * saved at the taking.
 */
#include "expeditions/map/DragTransform.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/input/DragSpeed.hpp"
#include "engine/input/Input.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/time/Time.hpp"
#include "player/PlayerRoot.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(DragTransform::ZoomSettings) { FIELDS(enable, zoomIntensity, zoomRange, wheelStep); }
DESCRIBE(DragTransform)
{
    FIELDS(_intensity, _timeStop, _maxJumpPower, _speedMoveTo, _zoomSettings, _agent, _border, _center, _cameraPreset,
           _uprightDistance);
    OPERATIONS(SetEnable, SetDisableMove, Stop);
}

void DragTransform::OnWake()
{
    _camera = CameraHandler::GetInstance().mainCamera;
    _follower = CameraHandler::GetInstance().mainCameraFollower;
    _agent->speed = _speedMoveTo;
    _agent->turnsToMovement = false;
    // Detached, so that the border stays in place while this object moves.
    if (_border) _border->SetParent(nullptr);
    Screen::OnChanged().Add(this, &DragTransform::ApplyPreset);
}

void DragTransform::OnEnabled()
{
    User::GetInput().onDrag.Add(this, &DragTransform::UpdatePosition);
    User::GetInput().onZoom.Add(this, &DragTransform::UpdateZoom);
    Engine::Get().Shared<Input>().onWheel.Add(this, &DragTransform::TurnWheel);
    SetEnable(true);
}

void DragTransform::OnDisabled()
{
    User::GetInput().onDrag.Remove(this, &DragTransform::UpdatePosition);
    User::GetInput().onZoom.Remove(this, &DragTransform::UpdateZoom);
    Engine::Get().Shared<Input>().onWheel.Remove(this, &DragTransform::TurnWheel);
    SetEnable(false);
    PopupQueueElement::Remove(_tag);
    StopRoutine(_moveToRoutine);
    // A flight that is cut short never reaches its own last line. Without this, the lock would
    // stay and `MoveTo` would refuse each later call.
    _isMoveTo = false;
}

void DragTransform::OnFrame()
{
    constexpr float zoomTime = 0.2f; // seconds
    if (!_enable || _isMoveTo) return;
    if (UserInput::TouchBegan()) Catch();
    if (UserInput::TouchEnd()) LetGo();
    if (UserInput::TouchBegan() || UserInput::TouchRunning())
        _timeTouch += Time::Delta();
    else
        Glide();
    if (_zoomSettings.enable)
        _camera->fieldOfView =
            SmoothDamp(_camera->fieldOfView, _mainFovDefault + _targetFov, _refFov, zoomTime, Time::Delta());
}

// ---- The camera

void DragTransform::SetEnable(bool enable)
{
    // `exchange` stores the new state and returns the old one. A repeated call therefore does
    // nothing, and can't save the already changed camera values as the defaults.
    if (std::exchange(_enable, enable) == enable || !_camera || !_follower) return;
    enable ? TakeCamera() : ReturnCamera();
}

void DragTransform::TakeCamera()
{
    // The defaults are read before anything is changed, since `ReturnCamera` puts them back.
    _mainFovDefault = _camera->fieldOfView;
    _targetFov = 0;
    _cameraPresetDefault = _follower->GetPreset();
    _follower->SetTarget(&Owner());
    _follower->SetDisableSetTarget(true); // in his first frame, the player would take the camera
    ApplyPreset();
}

void DragTransform::ApplyPreset()
{
    if (!_enable) return;
    // Set before the factor for upright screens, which multiplies the offset in place.
    _follower->SetPreset(_cameraPreset);
    if (Screen::Size().y > Screen::Size().x) _follower->positionOffset *= _uprightDistance;
}

void DragTransform::ReturnCamera()
{
    const Ref point = PlayerRoot::FindPart<PlayerCameraPoint>();
    _camera->fieldOfView = _mainFovDefault;
    _follower->SetDisableSetTarget(false);
    _follower->SetTarget(point ? &point->Owner() : nullptr);

    // The camera jumps to the player, and only then follows smoothly again.
    _follower->SetPreset(_cameraPresetDefault);
    _follower->positionSmoothDamp = 0;
    // Ends the jump by setting the preset again, this time with its damping. If the camera has
    // been taken again in the meantime, the preset for dragging must stay.
    Tween::Call(*this, 0.05f, [this] {
        if (_follower && !_enable) _follower->SetPreset(_cameraPresetDefault);
    });
}

// ---- One finger

void DragTransform::UpdatePosition(bool onTouch, Vector2 direction)
{
    if (!onTouch || !_enable || _isMoveTo) return;
    // The way becomes zero instead of ending the call, so that the standstill also enters the
    // measured speed.
    if (_disableMove || User::GetInput().ZoomRunning()) direction = {};
    const Vector2 way = direction * _intensity;
    Pull(way);
    _speed = MeasureDragSpeed(_speed, way, Time::RealDelta());
}

// The object moves against the finger, so the ground seems to follow it. The screen's y becomes
// the world's z.
void DragTransform::Pull(Vector2 way) { _agent->Move({-way.x, 0, -way.y}); }

void DragTransform::Catch()
{
    Stop();
    _downMousePos = UserInput::GetRelativeTouchPosition(0);
    _timeTouch = 0;
}

void DragTransform::LetGo()
{
    constexpr float longestFlick = 0.3f; // seconds
    constexpr float wayPerPower = 1.4f;  // tenths of the screen's short side
    const float way = Distance(_downMousePos, UserInput::GetRelativeTouchPosition(0));
    // Only a short touch is scaled by its way: 0.7 gives 0.7 / 1.4 = half the speed, 2.8 gives
    // double, up to `_maxJumpPower`. After a longer touch the measured speed stays as it is.
    if (_timeTouch <= longestFlick) _speed *= std::min(_maxJumpPower, way / wayPerPower);
    // Starts the glide, which runs until this timer reaches `_timeStop`.
    _timerStop = 0;
}

/// It slows down evenly, and ends at the same place whatever the length of frames.
void DragTransform::Glide()
{
    if (_timerStop >= _timeStop) return;
    // The last frame is cut, so that the glide ends exactly at `_timeStop`.
    const float seconds = std::min(Time::Delta(), _timeStop - _timerStop);
    _timerStop += seconds;
    // Uses the speed at the middle of the frame. With a `_timeStop` of 1, two frames of 0.5 add up
    // to 0.5 * 0.75 + 0.5 * 0.25 = 0.5 of the speed, and a single frame of 1 also gives 0.5.
    Pull(_speed * (seconds * (1 - (_timerStop - seconds / 2) / _timeStop)));
}

void DragTransform::Stop() { _speed = {}; }

// ---- Zoom

/// The wider two fingers have parted, the faster it zooms.
void DragTransform::UpdateZoom(bool onTouch, float direction)
{
    // A frame that lasts twice as long as `Step` counts twice.
    if (onTouch) ZoomIn(_zoomSettings.zoomIntensity * direction * Time::Delta() / Time::Step());
}

void DragTransform::TurnWheel(Vector2 pixel, float steps)
{
    // The wheel has no effect while the pointer is over an element of the canvas.
    if (User::GetInput().IsOn() && Canvas::ElementsAt(pixel).empty()) ZoomIn(_zoomSettings.wheelStep * steps);
}

void DragTransform::ZoomIn(float degrees)
{
    if (!_zoomSettings.enable || _disableMove || _isMoveTo) return;
    // An offset of 0 is the closest view. With a range of 15 and an offset of 10, zooming in by 12
    // ends at 0, and zooming out by 12 ends at 15.
    _targetFov = std::clamp(_targetFov - degrees, 0.f, _zoomSettings.zoomRange);
}

// ---- Flights

void DragTransform::MoveTo(const SceneObject& target, bool instant, std::function<void()> callback)
{
    MoveTo(target.GetPosition(), instant, std::move(callback));
}

void DragTransform::MoveTo(Vector3 point, bool instant, std::function<void()> callback)
{
    constexpr float reach = 20; // metres
    // The callback of a refused call is never run.
    if (_isMoveTo) return Log::Warning("DragTransform еще не завершил движение", this);
    Stop();
    // Removed first, since the entry of an earlier call may still be there.
    PopupQueueElement::Remove(_tag);
    PopupQueueElement::Add(_tag);
    // Without a walkable point in reach, the target is the present position, so the callback still
    // comes.
    point = Navigation::NearestPoint(point, reach).value_or(Owner().GetPosition());
    if (!instant) {
        _onArrival = std::move(callback);
        _moveToRoutine = StartRoutine(Fly(point));
        return;
    }
    // Without a flight, the callback runs before this call returns.
    _agent->Warp(point);
    if (_enable) _follower->ForceUpdate();
    if (callback) callback();
}

Routine DragTransform::Fly(Vector3 point)
{
    constexpr float nearEnough = 1.5f; // metres
    constexpr float smoothing = 0.3f;  // seconds
    _isMoveTo = true;
    _follower->positionSmoothDamp = smoothing;
    // The wait also ends when the agent has no path any more, so a path that stops short of the
    // point can't hold the lock forever.
    _agent->SetDestination(point);
    while (_agent->HasPath() && Distance(Owner().GetPosition(), point) > nearEnough) co_await NextFrame{};

    // The lock is still on while the callback runs, so a `MoveTo` from within it is refused.
    co_await Seconds{1};
    if (_onArrival) _onArrival();
    co_await Seconds{0.5f};
    _follower->positionSmoothDamp = _cameraPreset.positionDamping;
    // The agent may still have up to `nearEnough` to go; the rest of the path is dropped before
    // dragging is allowed again.
    _agent->ResetPath();
    _isMoveTo = false;
}
