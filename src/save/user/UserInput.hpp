#pragma once
#include "engine/object/Component.hpp"

class Camera;
class UserInputSettings;
struct RayHit;
struct Touch;

/// Makes the player's touches the events of the game: taps, the joystick that the finger draws, drags, zooms and
/// swipes. Only the first finger counts, except for zooms. Arrow keys and WASD move the joystick, too. A touch that
/// begins on the interface does nothing here.
class UserInput final : public Component {
public:
    DESCRIBED(UserInput);
    bool inputEnabled = false; ///< the game's switch, off until a scene is ready
    /// Makes the player stand still until all his holders have let go or have ended.
    void Hold(const Object& holder);
    void LetGo(const Object& holder);
    Event<> onHeld; ///< raised when the first holder holds the player
    /// Whether the switch is on and nobody holds the player.
    bool IsOn() const { return inputEnabled && !IsHeld(); }

    /// At most 1 long; zero while no finger moves it.
    Vector2 JoystickDirection() const { return _joystickDirection; }
    /// The direction on the ground in which the joystick points, as seen through this camera.
    Vector3 GetJoystickWorldDirection(const Camera& camera) const;
    void StopAllInput();

    // In each frame, with true while the finger is down. Lengths as in `UserInputSettings`.
    Event<bool, Vector2> onJoystick;
    Event<bool, Vector2> onJoystickShown; ///< for the joystick on the screen, also while input is off
    Event<bool, Vector2> onDrag;          ///< how far the finger has moved since the last frame
    Event<bool, float> onZoom;            ///< how much further apart the two fingers are than at first
    Event<Vector2> onSwipe;               ///< in a touch's first second: the way from the finger back to its start
    Event<> onTap, onTapHold, onTapRelease;
    /// What the finger points at in the world: `onTapRaycast` when the finger comes down, `onHoldRaycast` while it
    /// stays down. Both are also raised with false when it leaves the screen.
    Event<bool, const RayHit&> onTapRaycast, onHoldRaycast;
    /// Clears all events but `onTapHold`, `onTapRelease` and `onHoldRaycast`.
    void ClearAllEvents();

    // These are about the first finger, even when its touch is ignored
    static bool TouchBegan();
    static bool TouchRunning(); ///< the finger is down, and did not come down in this frame
    static bool TouchEnd();
    static bool isTouchHoverUI();
    static Vector2 GetTouchPosition(int touchID);         ///< pixels; zero when there is none
    static Vector2 GetRelativeTouchPosition(int touchID); ///< from the middle of the screen

    // Two fingers
    bool ZoomBegan();
    bool ZoomRunning();
    bool ZoomEnd();

protected:
    void OnWake() override;
    void OnFrame() override { ProcessInput(); }

private:
    bool IsHeld() const;
    static const Touch* FindTouch(int touchID);
    void ProcessInput();
    void BeginTouch(const Touch& touch);
    void ProcessTap() const;
    void ProcessRay(const Event<bool, const RayHit&>& event, bool isDue) const;
    void ProcessSwipe() const;
    void ProcessDrag();
    void ProcessZoom();
    void ProcessJoystick();
    Vector2 ReadJoystick() const;
    void TurnJoystick(Vector2 target);
    void StopSlowJoystick();
    void ShowJoystick(bool isHeld) const;

    std::vector<Ref<const Object>> _holders;
    Ref<const UserInputSettings> _settings;
    Vector2 _touchStart; ///< of the touch that began last, pixels
    double _touchTime = 0;
    bool _inputProcessing = false; ///< false: the touch that began last is ignored

    Vector2 _joystickLastInputPosition; ///< where the finger came down or, if `onDrag` has listeners, was last frame
    Vector2 _joystickDirection, _joystickRef;
    Vector2 _dragDamped, _dragRef;
    float _zoomLastInputDistance = 0;
    bool _isFirstZoom = false; ///< two fingers are down
};
