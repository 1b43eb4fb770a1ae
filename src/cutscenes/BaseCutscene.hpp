#pragma once
#include "engine/math/Quaternion.hpp"
#include "engine/object/Component.hpp"

class CameraCutaway;
class IDiNode;
class SplineFollower;

/// Base class of all cutscenes. Its functions take the joystick, the HUD and the camera from the player, and give them
/// back.
class BaseCutscene : public Component {
public:
    DESCRIBED(BaseCutscene);
    Event<> onPlay;

    virtual void OnPlay() = 0;
    virtual void OnStop() = 0;

    static IDiNode& GetPlayerDiNode();
    static SceneObject& GetPlayer();

    // ---- The interface, and the player's control
    void SetFrameUI(bool isShow, bool enableAnimation);
    void SetGameUI(bool enable);
    static void SetExpeditionUI(bool enable);
    void SetInput(bool enable);

    // ---- The player
    static void SetVisiblePlayerViews(bool enable); ///< shows or hides what he holds and rides, and the path arrow
    static void SetResourceInteract(bool enable);
    static void SetSmartObjectColliderPlayer(bool enable);
    static void SetPlayerIdleAnimation(bool enable);
    static void PlayPlayerAnimation(std::string_view key, float time);

    // ---- The camera
    /// `disableSetTarget`: nobody else gets the camera until `SetCameraTargetToPlayer`.
    static void SetCameraTarget(SceneObject& target, bool instant, bool disableSetTarget);
    static void SetCameraTargetToPlayer();

    // ---- Runs
    /// Lets the player's navigation agent take him to the point, then disables the agent.
    static Routine RunPlayerToPoint(Vector3 point);
    /// Like `RunPlayerToPoint`, but leaves the agent enabled.
    static Routine WalkPlayerTo(Vector3 point);
    /// The target runs straight from point to point; `speed`: metres a second.
    void RunTargetFromPath(SceneObject& target, const std::vector<Vector3>& path, float speed, bool isRotateToForward);
    /// Sends the follower along its spline from the start; with `follow` = false, stops it. `onStart` and `speedStart`
    /// need a `delayStart`: the follower then waits for so many seconds, calls `onStart`, and speeds up for
    /// `speedStart` seconds.
    void RunTargetFromPathSpline(SplineFollower& follower, bool follow, float delayStart = 0,
                                 std::function<void()> onStart = {}, float speedStart = 0);

private:
    /// `_frames` is set while the black bars are shown, `_hud` while the HUD is hidden.
    std::shared_ptr<const CameraCutaway> _frames, _hud;
    Quaternion _refQuaternion{0, 0, 0, 0}; ///< how fast a running target turns now
};
