#pragma once
#include "engine/object/Component.hpp"

class Camera;
class UserInputSettings;
struct RayHit;
struct Touch;

/// Turns the player's touches into events: taps, drags, zooms, swipes, and moves of a joystick that appears under the
/// finger. Only the first finger counts, except for zooms. Arrow keys and WASD move the joystick, too. A touch that
/// begins on the interface does nothing here.
class UserInput final : public Component {
public:
    DESCRIBED(UserInput);
    bool inputEnabled = false; ///< whether the game accepts input; off until a scene is ready
    /// Makes the player stand still until each of his holders has called `LetGo` or has ended.
    void Hold(const Object& holder);
    void LetGo(const Object& holder);
    Event<> onHeld; ///< raised when somebody holds the player, and nobody did before
    /// Whether `inputEnabled` is set and nobody holds the player.
    bool IsOn() const { return inputEnabled && !IsHeld(); }

    /// Its length says how far the joystick is pushed, 0 to 1.
    Vector2 JoystickDirection() const { return _joystickDirection; }
    /// Whether he wants to stand. Also true while he hardly pushes the joystick.
    bool IsJoystickReleased() const;
    /// The direction on the ground in which the joystick points, as seen through this camera.
    Vector3 GetJoystickWorldDirection(const Camera& camera) const;
    void StopAllInput();

    // Raised in each frame. The bool is true while the finger is down. `UserInputSettings` names the unit of length.
    Event<bool, Vector2> onJoystick;
    Event<bool, Vector2> onJoystickShown; ///< for whoever draws the joystick; also raised while input is off
    Event<bool, Vector2> onDrag;          ///< passes how far the finger has moved since the last frame
    Event<bool, float> onZoom;            ///< passes how far two fingers have moved apart since both came down
    /// Raised in the first second of a touch. Points from the finger back to where it came down.
    Event<Vector2> onSwipe;
    Event<> onTap, onTapHold, onTapRelease;
    /// What the finger points at in the world: `onTapRaycast` when the finger comes down, `onHoldRaycast` while it
    /// stays down. Both are raised with false when the finger leaves the screen.
    Event<bool, const RayHit&> onTapRaycast, onHoldRaycast;
    /// Removes all listeners of `onSwipe`, `onTap`, `onJoystick`, `onDrag`, `onZoom` and `onTapRaycast`.
    void ClearAllEvents();

    // These are about the first finger, even when its touch is ignored
    static bool TouchBegan();
    static bool TouchRunning(); ///< the finger is down, and did not come down in this frame
    static bool TouchEnd();
    static bool isTouchHoverUI();
    static Vector2 GetTouchPosition(int touchID);         ///< pixels; zero when there is no such touch
    static Vector2 GetRelativeTouchPosition(int touchID); ///< measured from the middle of the screen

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
    Vector2 _touchStart; ///< where the latest touch began, in pixels
    double _touchTime = 0;
    bool _inputProcessing = false; ///< false while the latest touch is ignored

    /// Where the finger came down. While `onDrag` has listeners: where the finger was in the last frame.
    Vector2 _joystickLastInputPosition;
    Vector2 _joystickDirection, _joystickRef;
    Vector2 _dragDamped, _dragRef; ///< how far what is dragged is still behind the finger, and how fast it follows
    float _zoomLastInputDistance = 0;
    bool _isFirstZoom = false; ///< `ZoomBegan` has already returned true for these two fingers
};
