#pragma once
#include "camera/TransformFollowerPresetData.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/services/PopupQueueElement.hpp"

/// Makes its object follow another object smoothly, as the camera follows the player. It can also fly to its place
/// behind the target, fly to another point and back, and shake. Flights go on even while this component is disabled.
class TransformFollower final : public Component {
public:
    DESCRIBED(TransformFollower);
    using PositionMode = TransformFollowerPresetData::PositionMode;
    using RotationMode = TransformFollowerPresetData::RotationMode;
    enum class AxisLock : int { None, X, Y, XY, Z, XZ, YZ, XYZ }; ///< the numbers are bits: X = 1, Y = 2, Z = 4
    enum class AnimateType : int { PositionAndRotation, Position, Rotation };
    enum class InitialUpdateType : int { UpdateInstantly, UpdateSmoothly };
    using Callback = std::function<void()>; ///< may be empty

    PositionMode positionMode = PositionMode::worldMode;
    RotationMode rotationMode = RotationMode::worldMode;
    /// On these axes the object does not move (`positionLock`) or turn (`rotationLock`), except during a `LookAtTween`.
    AxisLock positionLock = AxisLock::None, rotationLock = AxisLock::None;
    Vector3 positionOffset, eulerOffset;
    Vector3 targetPosition, targetEulerRotation;                ///< used only in the manual modes
    float positionSmoothDamp = 0.1f, rotationSmoothDamp = 0.1f; ///< seconds
    Ref<SceneObject> target;
    /// True during a flight of `ForceUpdateAnimated` or `LookAtTween`. Until the flight ends, further calls of these
    /// two functions are ignored and never call back. Only a `LookAtTween` with `Visit::isForced` ends the flight and
    /// starts a new one.
    bool isTweened() const { return _isTweened; }

    // ---- Whom it follows, and how
    void SetTarget(SceneObject* newTarget);
    /// Also moves the object to the new target, at once or within `time` seconds. During a flight it only sets the
    /// target.
    void SetTarget(SceneObject* newTarget, InitialUpdateType updateType, float time);
    /// While this is set, `SetTarget` does nothing.
    void SetDisableSetTarget(bool value) { _disableSetTarget = value; }
    bool DisableSetTarget() const { return _disableSetTarget; }

    void ChangePositionMode(PositionMode mode);
    void ChangeRotationMode(RotationMode mode);
    /// Brings the object to rest. It then starts to follow anew.
    void ResetValues() { vel = refEuler = {}; }
    void SetPreset(const std::string& name);
    void SetPreset(const TransformFollowerPresetData& preset);
    TransformFollowerPresetData GetPreset() const;

    // ---- Getting to where it belongs
    /// Puts the object at once where it belongs. Does nothing without a target.
    void ForceUpdate();
    /// Puts the object where it would belong if it followed `other` with this offset.
    void ForceUpdate(const SceneObject& other, Vector3 offset);
    void ForceUpdate(AnimateType animateType);
    /// Flies to the place where the object belongs, also if the target moves meanwhile.
    void ForceUpdateAnimated(float time, Ease ease, AnimateType animateType, Callback onComplete = {},
                             bool ignoreTimeScale = false);
    /// Like `ForceUpdateAnimated`, but `isTweened` stays false, and a new call ends the earlier flight without calling
    /// its `onComplete`.
    void ContiniousAnimate(float time, Ease ease, AnimateType animateType, Callback onComplete = {},
                           bool ignoreTimeScale = false);

    // ---- Showing something
    struct Visit {
        Vector3 targetPoint;
        std::optional<Vector3> targetAngles = {}; ///< none = it does not turn
        float distance = 0;                       ///< metres from the point
        float lookDelay = 0;                      ///< seconds for which it stays
        float durationToTarget = 1, durationBack = 1;
        bool isForced = false;                    ///< first ends any other flight that is under way
        bool useDummyRoomImpact = false;          ///< opens roofs at the point, as if the player stood there
        std::shared_ptr<const Object> taken = {}; ///< what is taken from the player until the flight ends
        Callback onHalfComplete = {};             ///< called on arrival
        Callback onComplete = {};                 ///< called on return
    };
    /// Flies to a point, stays there and flies back to the target. Popups wait until then. False when the call is
    /// ignored, see `isTweened`.
    bool LookAtTween(const Visit& visit);
    /// Ends a flight that is under way, and calls its callbacks. The object stays where it is now.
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
    /// Where the next step leads from this position.
    Vector3 FollowFrom(Vector3 position);
    Vector3 GetFollowPosition(const SceneObject* followed, Vector3 offset) const;
    Vector3 GetFollowPosition() const { return GetFollowPosition(target.Get(), positionOffset); }
    /// `from`: where the object is when it has these angles.
    Vector3 GetFollowAngles(const SceneObject* followed, Vector3 from) const;
    Quaternion GetFollowRotation(Vector3 from) const { return Quaternion::Euler(GetFollowAngles(target.Get(), from)); }
    Vector3 GetLookout(const Visit& visit) const;
    /// Also ends its shake.
    void ComeToRest();
    Vector3 GetCalmPosition() const { return Owner().GetPosition() - _shownShake; }
    void SetCalmPosition(Vector3 position, Vector3 shake = {});
    Tween FlyToTarget(float time, Ease ease, AnimateType animateType, bool ignoreTimeScale);

    std::vector<TransformFollowerPresetData> _presets;

    bool _isTweened = false;
    Tween _moving, _turning; ///< the flights that now move and turn the object; it does not follow meanwhile
    bool _disableSetTarget = false;
    Vector3 vel, refEuler; ///< how fast the object moves and turns now
    Vector3 shakeVector;
    Vector3 _shownShake; ///< how far the shake has moved the object now
    struct Pose {
        Vector3 position, angles;
    };
    std::optional<Pose> _beforeVisit;  ///< the locked axes go back there, also after a visit that was broken off
    std::optional<Vector3> _seenPoint; ///< where it looks during a visit in `lookAtMode`
    Tween continiousAnimate, shakeTween;
    Sequence _lookAtAdditionalSequence;
    std::shared_ptr<const Object> _taken; ///< `Visit::taken` of the present visit
    Ref<SceneObject> _roomImpact;
    PopupQueueElementTag waitTag{"show camera tutor"};
};
ENUM_NAMES(TransformFollower::AxisLock, None, X, Y, XY, Z, XZ, YZ, XYZ)
ENUM_NAMES(TransformFollower::AnimateType, PositionAndRotation, Position, Rotation)
ENUM_NAMES(TransformFollower::InitialUpdateType, UpdateInstantly, UpdateSmoothly)
