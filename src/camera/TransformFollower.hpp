#pragma once
#include "camera/TransformFollowerPresetData.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/services/PopupQueueElement.hpp"

/// Moves and turns its object smoothly after another one, such as the camera after the player. Beside that it can fly
/// to its place, visit a point and shake. Its flights go on while it is switched off.
class TransformFollower final : public Component {
public:
    DESCRIBED(TransformFollower);
    using PositionMode = TransformFollowerPresetData::PositionMode;
    using RotationMode = TransformFollowerPresetData::RotationMode;
    enum class AxisLock : int { None, X, Y, XY, Z, XZ, YZ, XYZ }; ///< a bit for each axis
    enum class AnimateType : int { PositionAndRotation, Position, Rotation };
    enum class InitialUpdateType : int { UpdateInstantly, UpdateSmoothly };
    using Callback = std::function<void()>; ///< may be empty

    PositionMode positionMode = PositionMode::worldMode;
    RotationMode rotationMode = RotationMode::worldMode;
    AxisLock positionLock = AxisLock::None, rotationLock = AxisLock::None; ///< the axes that stay as they are
    Vector3 positionOffset, eulerOffset;
    Vector3 targetPosition, targetEulerRotation;                ///< of the manual modes
    float positionSmoothDamp = 0.1f, rotationSmoothDamp = 0.1f; ///< seconds
    Ref<SceneObject> target;
    /// Whether `ForceUpdateAnimated` or `LookAtTween` is at work. Further calls are ignored then, and never call back.
    bool isTweened() const { return _isTweened; }

    // ---- Whom it follows, and how
    void SetTarget(SceneObject* newTarget);
    /// Jumps to the new target, or gets there in `time` seconds. During a flight only the target changes.
    void SetTarget(SceneObject* newTarget, InitialUpdateType updateType, float time);
    /// While this is set, `SetTarget` does nothing.
    void SetDisableSetTarget(bool value) { _disableSetTarget = value; }
    bool DisableSetTarget() const { return _disableSetTarget; }

    void ChangePositionMode(PositionMode mode);
    void ChangeRotationMode(RotationMode mode);
    /// Takes the momentum out of its smoothing.
    void ResetValues() { vel = refEuler = {}; }
    void SetPreset(const std::string& name);
    void SetPreset(const TransformFollowerPresetData& preset);
    TransformFollowerPresetData GetPreset() const;

    // ---- Getting to where it belongs
    /// Puts it there at once. Does nothing without a target.
    void ForceUpdate();
    /// Puts it where it would belong with this target and this offset.
    void ForceUpdate(const SceneObject& other, Vector3 offset);
    void ForceUpdate(AnimateType animateType);
    /// Flies to where it belongs now.
    void ForceUpdateAnimated(float time, Ease ease, AnimateType animateType, Callback onComplete = {},
                             bool ignoreTimeScale = false);
    /// Flies after a target that moves. It does not count as busy, and silently ends the last call of its kind.
    void ContiniousAnimate(float time, Ease ease, AnimateType animateType, Callback onComplete = {},
                           bool ignoreTimeScale = false);

    // ---- Showing something
    struct Visit {
        Vector3 targetPoint;
        std::optional<Vector3> targetAngles = {}; ///< none = it does not turn
        float distance = 0;                       ///< metres from the point
        float lookDelay = 0;                      ///< seconds for which it stays
        float durationToTarget = 1, durationBack = 1;
        bool isForced = false;                    ///< first brings whatever is under way to its end
        bool useDummyRoomImpact = false;          ///< a marker stands at the point while it looks
        std::shared_ptr<const Object> taken = {}; ///< what the player goes without; ends with the flight
        Callback onHalfComplete = {};             ///< it has arrived
        Callback onComplete = {};                 ///< it is back
    };
    /// Flies to a point, stays and flies back to its target; popups wait meanwhile. False when it is ignored.
    bool LookAtTween(const Visit& visit);
    /// Brings a flight under way to its end, with its callbacks, but stays where it is.
    void EndVisit();
    /// `strength`: metres; `vibrato`: swings a second.
    void Shake(float strength, float time, int vibrato);

protected:
    void OnWake() override { ForceUpdate(); }
    void OnAfterFrame() override;
    void OnDestroyed() override;

private:
    void FollowPosition();
    void FollowRotation();
    Vector3 GetFollowPosition(const SceneObject* followed, Vector3 offset) const;
    Vector3 GetFollowPosition() const { return GetFollowPosition(target.Get(), positionOffset); }
    Vector3 GetFollowAngles(const SceneObject* followed) const;
    Quaternion GetFollowRotation() const { return Quaternion::Euler(GetFollowAngles(target.Get())); }
    void SetVisiting(bool isVisiting, bool turns);
    void Place(Vector3 position, const Quaternion& rotation, AnimateType animateType);
    Tween Fly(float time, Ease ease, bool ignoreTimeScale, std::function<void(float share)> move);

    std::vector<TransformFollowerPresetData> _presets;

    bool _isTweened = false;
    bool _isVisiting = false, _isVisitTurning = false; ///< a visit moves it now, and turns it
    bool _disableSetTarget = false;
    Vector3 vel, refEuler; ///< of the smoothing
    Vector3 shakeVector;
    Vector3 _shownShake; ///< the part of its present position that is shake
    Tween continiousAnimate, shakeTween;
    Sequence _lookAtAdditionalSequence;
    std::shared_ptr<const Object> _taken; ///< what the present visit has taken
    Ref<SceneObject> _roomImpact;
    PopupQueueElementTag waitTag{"show camera tutor"};
};
ENUM_NAMES(TransformFollower::AxisLock, None, X, Y, XY, Z, XZ, YZ, XYZ)
ENUM_NAMES(TransformFollower::AnimateType, PositionAndRotation, Position, Rotation)
ENUM_NAMES(TransformFollower::InitialUpdateType, UpdateInstantly, UpdateSmoothly)
