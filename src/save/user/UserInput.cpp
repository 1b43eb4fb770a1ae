/*
 * Turns the engine's touches into events for taps, swipes, drags, rays, zoom and a joystick.
 * `ProcessInput` is the way through: `BeginTouch` notes where and when the first finger came down
 * and whether the touch counts, and the `Process` methods measure against that. Positions are
 * relative to the middle of the screen, with its shorter side 10 units long, so results do not
 * depend on the resolution. Joystick and drag share `_joystickLastInputPosition`, which makes
 * their order matter.
 */
#include "save/user/UserInput.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/data/Assets.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "save/user/UserInputSettings.hpp"

DESCRIBE(UserInput) {}

void UserInput::OnWake()
{
    _settings = Assets::Find<UserInputSettings>("Input Settings");
    // Without settings the component is switched off, as the methods below use `_settings`
    // unchecked.
    SetEnabled(bool(_settings));
}

// ---- Who holds the player

void UserInput::Hold(const Object& holder)
{
    // Asked before `LetGo`, which may remove the only holder: holding twice must not raise
    // `onHeld` again.
    const bool isFirst = !IsHeld();
    LetGo(holder); // nobody counts twice
    _holders.emplace_back(&holder);
    if (isFirst) onHeld();
}

void UserInput::LetGo(const Object& holder)
{
    // Also drops references that have become empty.
    std::erase_if(_holders, [&](const Ref<const Object>& other) { return !other || other == &holder; });
}

bool UserInput::IsHeld() const
{
    // Empty references do not count, so a holder that is gone without `LetGo` does not hold the
    // player for ever.
    return std::ranges::any_of(_holders, [](const Ref<const Object>& holder) { return bool(holder); });
}

// ---- The first finger

/// Keys stand for the first finger while they are held, but not under a window.
const Touch* UserInput::FindTouch(int touchID)
{
    const Touch* found = nullptr;
    for (const Touch& touch : Input::Touches()) {
        // Returns at once, so keys win over a finger with index 0.
        if (touch.IsFromKeys() && touchID == 0 && !TouchRouter::IsWorldCovered()) return &touch;
        if (touch.index == touchID) found = &touch;
    }
    return found;
}

// The frames in which a touch begins or ends do not count as running.
static bool IsRunning(const Touch& touch)
{
    return touch.phase == Touch::Phase::Moved || touch.phase == Touch::Phase::Stationary;
}

bool UserInput::TouchBegan()
{
    const Touch* touch = FindTouch(0);
    return touch && touch->phase == Touch::Phase::Began;
}

bool UserInput::TouchRunning()
{
    const Touch* touch = FindTouch(0);
    return touch && IsRunning(*touch);
}

bool UserInput::TouchEnd()
{
    const Touch* touch = FindTouch(0);
    return touch && touch->phase == Touch::Phase::Ended;
}

bool UserInput::isTouchHoverUI()
{
    const Touch* touch = FindTouch(0);
    // Keys are never over the UI, so `BeginTouch` accepts them whatever lies at their position.
    return touch && !touch->IsFromKeys() && !Canvas::ElementsAt(touch->position).empty();
}

Vector2 UserInput::GetTouchPosition(int touchID)
{
    const Touch* touch = FindTouch(touchID);
    // Without a touch this is pixel (0, 0), which is a corner and not the middle once made
    // relative. Check for a touch first.
    return touch ? touch->position : Vector2{};
}

static Vector2 ToRelative(Vector2 pixel)
{
    constexpr float shortSide = 10;
    const Vector2 size = Screen::Size();
    // On a screen of 1080 x 1920, pixel (540, 960) becomes (0, 0) and pixel (1080, 1920) about (5,
    // 8.9).
    return (pixel - size / 2) * (shortSide / std::min(size.x, size.y));
}

Vector2 UserInput::GetRelativeTouchPosition(int touchID) { return ToRelative(GetTouchPosition(touchID)); }

// ---- Each frame

void UserInput::ProcessInput()
{
    const Touch* touch = FindTouch(0);
    // The changed start catches a touch whose first frame was not seen here; `TouchBegan` catches
    // a new one at the very same spot.
    if (touch && (TouchBegan() || touch->start != _touchStart)) BeginTouch(*touch);
    if (!IsOn()) return StopAllInput();
    if (!_inputProcessing) {
        // Unlike `StopAllInput`, lets the joystick run out with its damping.
        TurnJoystick({});
        StopSlowJoystick();
        return;
    }

    // Must come before `ProcessDrag`, which moves the point that the joystick is measured from.
    ProcessJoystick();
    // Keys steer the joystick only; everything below needs a finger.
    if (touch && touch->IsFromKeys()) return;
    if (onZoom.HasListeners() && ZoomRunning()) ProcessZoom();
    ProcessRay(onTapRaycast, TouchBegan());
    ProcessRay(onHoldRaycast, TouchRunning());
    ProcessTap();
    ProcessSwipe();
    if (onDrag.HasListeners()) ProcessDrag();
}

/// Notes a touch also while input is off: the finger may stay down until the game goes on.
void UserInput::BeginTouch(const Touch& touch)
{
    _touchStart = touch.start;
    _touchTime = Time::SinceSceneLoaded();
    _joystickLastInputPosition = ToRelative(touch.start);
    // Decided once for each touch: a finger that comes down on a button stays ignored when it
    // slides off it, unless `ignoreUI` is set.
    _inputProcessing = _settings->ignoreUI || !isTouchHoverUI();
}

void UserInput::ProcessTap() const
{
    if (TouchBegan()) onTap();
    if (TouchRunning()) onTapHold();
    if (TouchEnd()) onTapRelease();
}

void UserInput::ProcessRay(const Event<bool, const RayHit&>& event, bool isDue) const
{
    if (!event.HasListeners()) return;
    const Camera* const camera = Camera::Main();
    if (isDue && camera) {
        const Ray ray = camera->ScreenToRay(GetTouchPosition(0));
        const auto hit =
            Physics::SphereCast(ray, _settings->tapRaycastRadius, INFINITY, _settings->tapRaycastLayerMask);
        if (hit) event(true, *hit);
    }
    // Sent even if no hit was reported before, so listeners must bear a false without a true. The
    // hit is empty then.
    if (TouchEnd()) event(false, {});
}

void UserInput::ProcessSwipe() const
{
    constexpr double longest = 1; // seconds
    // Raised in each running frame of the first second, with the whole way so far. It points
    // against the finger: from (1, 0) to (3, 0) gives (-2, 0).
    if (TouchRunning() && Time::SinceSceneLoaded() - _touchTime < longest)
        onSwipe(ToRelative(_touchStart) - GetRelativeTouchPosition(0));
}

void UserInput::ProcessDrag()
{
    const bool isRunning = TouchRunning();
    Vector2 way;
    if (isRunning) {
        const Vector2 position = GetRelativeTouchPosition(0);
        way = (position - _joystickLastInputPosition).Clamped(_settings->dragMaxMagnitude);
        // The next frame measures from here, so `way` is the movement of one frame. While `onDrag`
        // has listeners, the joystick's zero point follows the finger, too.
        _joystickLastInputPosition = position;
    }
    if (const float damping = _settings->dragDamping; damping > 0) {
        // `_dragDamped` is movement not yet passed on. With 1 left and 3 new, 4 are behind; if
        // damping leaves 2.5, this frame passes on 1.5. After the finger is lifted, the rest still
        // runs out.
        const Vector2 behind = _dragDamped + way;
        _dragDamped = SmoothDamp(behind, {}, _dragRef, damping, Time::Delta());
        way = behind - _dragDamped;
    }
    onDrag(isRunning, way);
}

// ---- Joystick

bool UserInput::IsJoystickReleased() const
{
    constexpr float hardlyPushed = 0.1f;
    return _joystickDirection.Length() <= hardlyPushed;
}

Vector3 UserInput::GetJoystickWorldDirection(const Camera& camera) const
{
    // The stick's y becomes z, so pushing it up means forward on the ground.
    return CameraExtensions::ApplyCameraRotation(camera, {_joystickDirection.x, 0, _joystickDirection.y});
}

void UserInput::ProcessJoystick()
{
    const bool isRunning = TouchRunning();
    TurnJoystick(isRunning ? ReadJoystick() : Vector2{});
    onJoystick(isRunning, _joystickDirection);
    if (!isRunning) StopSlowJoystick();
    // `FindTouch` cannot give null here, as `isRunning` is true only with a touch.
    ShowJoystick(isRunning && !FindTouch(0)->IsFromKeys());
}

Vector2 UserInput::ReadJoystick() const
{
    const Vector2 offset = GetRelativeTouchPosition(0) - _joystickLastInputPosition;
    const bool isFullAtOnce = _settings->normalizeJoystick || _settings->joystickSens <= 0;
    // `joystickSens` is the way to a full push: at 2, an offset of 1 gives 0.5, and one of 5 is
    // cut to length 1. Values of 0 or less never reach this division.
    return isFullAtOnce ? offset.Normalized() : (offset / _settings->joystickSens).Clamped(1);
}

void UserInput::TurnJoystick(Vector2 target)
{
    const float damping = _settings->joystickDamping;
    // `_joystickRef` carries the speed of the damping from frame to frame.
    _joystickDirection =
        damping == 0 ? target : SmoothDamp(_joystickDirection, target, _joystickRef, damping, Time::Delta());
}

void UserInput::StopSlowJoystick()
{
    constexpr float slowest = 0.1f;
    // Damping only creeps towards zero; this cuts off the rest.
    if (_joystickDirection.Length() < slowest) _joystickDirection = {};
}

void UserInput::StopAllInput()
{
    // The speeds are cleared with the values, or old movement would go on when input returns.
    _joystickDirection = _joystickRef = _dragDamped = _dragRef = {};
    ShowJoystick(false);
}

void UserInput::ShowJoystick(bool isHeld) const
{
    if (_settings->vizualizeJoystick) onJoystickShown(isHeld, _joystickDirection);
}

void UserInput::ClearAllEvents()
{
    for (EventBase* event :
         std::initializer_list<EventBase*>{&onSwipe, &onTap, &onJoystick, &onDrag, &onZoom, &onTapRaycast})
        event->Clear();
}

// ---- Two fingers

static std::vector<Touch> Fingers()
{
    // A copy, so that erasing leaves the engine's list alone. Keys must go, or they would count as
    // a finger.
    std::vector<Touch> fingers = Input::Touches();
    std::erase_if(fingers, [](const Touch& touch) { return touch.IsFromKeys(); });
    return fingers;
}

static float DistanceOf(const std::vector<Touch>& fingers)
{
    // Needs at least two fingers; callers check that first.
    return Distance(ToRelative(fingers[0].position), ToRelative(fingers[1].position));
}

bool UserInput::ZoomBegan()
{
    const std::vector<Touch> fingers = Fingers();
    const bool areDown = fingers.size() == 2;
    // `_isFirstZoom` is true while two fingers were already down at the last call, so a zoom
    // begins once and its first distance is kept.
    const bool began = areDown && !_isFirstZoom;
    if (began) _zoomLastInputDistance = DistanceOf(fingers);
    _isFirstZoom = areDown;
    return began;
}

bool UserInput::ZoomRunning()
{
    const std::vector<Touch> fingers = Fingers();
    if (fingers.size() != 2) _isFirstZoom = false;
    return fingers.size() == 2 && IsRunning(fingers[0]) && IsRunning(fingers[1]);
}

bool UserInput::ZoomEnd()
{
    const std::vector<Touch> fingers = Fingers();
    const auto hasEnded = [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; };
    // Both fingers must end in the same frame. If one leaves earlier, the zoom stops without an
    // end.
    const bool ended = fingers.size() == 2 && std::all_of(fingers.begin(), fingers.end(), hasEnded);
    if (ended || fingers.size() != 2) _isFirstZoom = false;
    return ended;
}

void UserInput::ProcessZoom()
{
    // Must come first: it notes the starting distance, so the first frame of a zoom gives 0.
    ZoomBegan();
    const float most = _settings->dragDamping;
    // Measured from the start of the zoom, not from the last frame. Fingers that were 4 apart and
    // are now 5.5 apart give 1.5 before the limit; moving them together gives a negative number.
    onZoom(true, std::clamp(DistanceOf(Fingers()) - _zoomLastInputDistance, -most, most));
}
