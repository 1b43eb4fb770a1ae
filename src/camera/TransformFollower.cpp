/*
 * Moves and turns an object frame by frame towards a pose worked out from its target, modes,
 * offsets and locks. The reckoning uses the position without shake; the shake is added only when
 * the position is written. Flights are tweens on the owner: while `_moving` or `_turning` runs,
 * the matching follow step stands back. A visit is one sequence of going, waiting and returning,
 * and its end clears the state it needed. `_isTweened` bars further visits and
 * `ForceUpdateAnimated` calls, except a forced visit, which first finishes the flight under way.
 */
#include "camera/TransformFollower.hpp"
#include "camera/RoomImpact.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/VectorUtilities.hpp"

DESCRIBE(TransformFollower)
{
    FIELDS(positionMode, rotationMode, positionLock, rotationLock, positionOffset, eulerOffset, targetPosition,
           targetEulerRotation, positionSmoothDamp, rotationSmoothDamp, target, _presets);
    OPERATIONS(SetDisableSetTarget, ChangePositionMode, ChangeRotationMode, ResetValues);
    type.AddOperation<static_cast<void (TransformFollower::*)(SceneObject*)>(&TransformFollower::SetTarget)>(
        "SetTarget");
    type.AddOperation<static_cast<void (TransformFollower::*)(const std::string&)>(&TransformFollower::SetPreset)>(
        "SetPreset");
}

// A visit cut short by the destruction may not reach its own removal of the tag, and popups would
// go on waiting.
void TransformFollower::OnDestroyed() { PopupQueueElement::Remove(waitTag); }

// ---- Following

void TransformFollower::OnAfterFrame()
{
    FollowPosition();
    FollowRotation();
}

void TransformFollower::FollowPosition()
{
    if (_moving.IsRunning() || positionMode == PositionMode::None) return;
    if (!target && positionMode != PositionMode::manualMode) return;
    SetCalmPosition(FollowFrom(GetCalmPosition()), shakeVector);
}

Vector3 TransformFollower::FollowFrom(Vector3 position)
{
    return SmoothDamp(position, GetFollowPosition(), vel, positionSmoothDamp, Time::Delta());
}

/// A shake that stayed in the position would add up, the more the shorter the frames are.
void TransformFollower::SetCalmPosition(Vector3 position, Vector3 shake)
{
    // Remembered so that `GetCalmPosition` can take it off again: at a calm 10 with a shake of 0.2
    // the object stands at 10.2, and the next step starts from 10, not from 10.2.
    _shownShake = shake;
    if (position + shake != Owner().GetPosition()) Owner().SetPosition(position + shake);
}

void TransformFollower::FollowRotation()
{
    if (_turning.IsRunning() || rotationMode == RotationMode::None) return;
    const Vector3 angles = VectorUtilities::SmoothDampEulerAngle(Owner().GetRotation().ToEuler(),
                                                                 GetFollowAngles(target.Get(), Owner().GetPosition()),
                                                                 refEuler, rotationSmoothDamp);
    // The next step reads the rotation back from the object, so a NaN written once would stay
    // there. The last good rotation is kept instead.
    if (!VectorUtilities::IsVectorHasNaN(angles)) Owner().SetRotation(Quaternion::Euler(angles));
}

static Vector3 KeepLockedFollowerAxes(Vector3 wanted, Vector3 present, TransformFollower::AxisLock lock)
{
    using enum TransformFollower::AxisLock;
    // Each axis tests its own bit. `XZ` is 5: 5 & 1 and 5 & 4 are not zero, so x and z stay as
    // they are, while 5 & 2 is 0 and y takes the wanted value.
    const auto pick = [&](TransformFollower::AxisLock axis) { return int(lock) & int(axis) ? present : wanted; };
    return {pick(X).x, pick(Y).y, pick(Z).z};
}

Vector3 TransformFollower::GetFollowPosition(const SceneObject* followed, Vector3 offset) const
{
    const Vector3 present = GetCalmPosition();
    Vector3 position = present; // without a target it stays where it is
    if (positionMode == PositionMode::manualMode) position = targetPosition;
    // Here the offset ignores how the target is turned; in the local mode it turns with it. For an
    // unscaled target at (10, 0, 0), turned by 180 degrees about y, an offset of (0, 0, -5) leads
    // to (10, 0, -5) here and to (10, 0, 5) there.
    if (positionMode == PositionMode::worldMode && followed) position = followed->GetPosition() + offset;
    if (positionMode == PositionMode::localMode && followed) position = followed->ToWorld(offset);
    return KeepLockedFollowerAxes(position, _beforeVisit ? _beforeVisit->position : present, positionLock);
}

Vector3 TransformFollower::GetFollowAngles(const SceneObject* followed, Vector3 from) const
{
    Vector3 angles;
    if (rotationMode == RotationMode::manualMode) angles = targetEulerRotation + eulerOffset;
    if (rotationMode == RotationMode::worldMode && followed) angles = followed->GetRotation().ToEuler() + eulerOffset;
    if (rotationMode == RotationMode::localMode && followed)
        angles = (followed->GetRotation() * Quaternion::Euler(eulerOffset)).ToEuler();
    if (rotationMode == RotationMode::lookAtMode && followed)
        angles = Quaternion::Look(_seenPoint.value_or(followed->GetPosition()) - from).ToEuler() + eulerOffset;
    const Vector3 present = _beforeVisit ? _beforeVisit->angles : Owner().GetRotation().ToEuler();
    return KeepLockedFollowerAxes(angles, present, rotationLock);
}

// ---- Whom it follows, and how

void TransformFollower::SetTarget(SceneObject* newTarget)
{
    if (!_disableSetTarget) target = newTarget;
}

void TransformFollower::SetTarget(SceneObject* newTarget, InitialUpdateType updateType, float time)
{
    SetTarget(newTarget);
    // A flight under way reads the target at each step, so it heads for the new one without a
    // second flight.
    if (_disableSetTarget || !target || _isTweened) return;
    if (updateType == InitialUpdateType::UpdateSmoothly)
        ContiniousAnimate(time, Linear, AnimateType::PositionAndRotation);
    else
        ForceUpdate();
}

void TransformFollower::ChangePositionMode(PositionMode mode)
{
    positionMode = mode;
    // Takes the shown shake off first. In the mode `None` the following no longer writes the
    // position, and the shift would stay.
    SetCalmPosition(GetCalmPosition());
    vel = shakeVector = {};
}

void TransformFollower::ChangeRotationMode(RotationMode mode)
{
    rotationMode = mode;
    refEuler = {};
}

void TransformFollower::SetPreset(const std::string& name)
{
    const auto found = std::ranges::find(_presets, name, &TransformFollowerPresetData::name);
    if (found == _presets.end()) return Log::Error("Not Found Preset " + name, this);
    SetPreset(*found);
}

void TransformFollower::SetPreset(const TransformFollowerPresetData& preset)
{
    positionOffset = preset.positionOffset;
    eulerOffset = preset.eulerOffset;
    positionSmoothDamp = preset.positionDamping;
    rotationSmoothDamp = preset.rotationDamping;
    // A mode change drops the speed, so it is made only when the mode differs. With equal modes
    // the object glides on from its present speed into the new offsets.
    if (positionMode != preset.positionMode) ChangePositionMode(preset.positionMode);
    if (rotationMode != preset.rotationMode) ChangeRotationMode(preset.rotationMode);
}

TransformFollowerPresetData TransformFollower::GetPreset() const
{
    return {"", positionOffset, eulerOffset, positionSmoothDamp, rotationSmoothDamp, positionMode, rotationMode};
}

// ---- Getting to where it belongs

void TransformFollower::ForceUpdate()
{
    if (target) ForceUpdate(*target, positionOffset);
}

/// The position comes first: the angles may depend on it.
void TransformFollower::ForceUpdate(const SceneObject& other, Vector3 offset)
{
    SetCalmPosition(GetFollowPosition(&other, offset));
    Owner().SetRotation(Quaternion::Euler(GetFollowAngles(&other, Owner().GetPosition())));
}

void TransformFollower::ForceUpdate(AnimateType animateType)
{
    if (animateType != AnimateType::Rotation) SetCalmPosition(GetFollowPosition());
    if (animateType != AnimateType::Position) Owner().SetRotation(GetFollowRotation(Owner().GetPosition()));
    ResetValues();
}

void TransformFollower::ForceUpdateAnimated(float time, Ease ease, AnimateType animateType, Callback onComplete,
                                            bool ignoreTimeScale)
{
    if (std::exchange(_isTweened, true)) return;
    Tween flight = FlyToTarget(time, ease, animateType, ignoreTimeScale);
    // Registered before the caller's callback, so that a flight started from there is not refused.
    flight.OnComplete([this] { _isTweened = false; });
    if (onComplete) flight.OnComplete(std::move(onComplete));
}

void TransformFollower::ContiniousAnimate(float time, Ease ease, AnimateType animateType, Callback onComplete,
                                          bool ignoreTimeScale)
{
    continiousAnimate.Kill();
    continiousAnimate = FlyToTarget(time, ease, animateType, ignoreTimeScale);
    if (onComplete) continiousAnimate.OnComplete(std::move(onComplete));
}

/// Flies to where the following would have brought it, a little behind a target that moves. So it goes on as fast as it
/// arrives.
Tween TransformFollower::FlyToTarget(float time, Ease ease, AnimateType animateType, bool ignoreTimeScale)
{
    const bool moves = animateType != AnimateType::Rotation, turns = animateType != AnimateType::Position;
    const auto fly = [=, this, from = GetCalmPosition(), turnFrom = Owner().GetRotation(),
                      goal = GetFollowPosition()](float share) mutable {
        // An ease may overshoot the range from 0 to 1.
        share = Clamp01(share);
        if (moves && share < 1) goal = FollowFrom(goal); // on arrival, the following goes on in the same frame
        // The start stays fixed while the goal moves. From 0 with the goal at 10, half the way is
        // 5; if the goal has gone to 12 by a share of 0.75, the object stands at 9.
        if (moves) SetCalmPosition(Lerp(from, goal, share), shakeVector);
        if (turns) Owner().SetRotation(Slerp(turnFrom, GetFollowRotation(GetCalmPosition()), share));
    };
    Tween flight = Tween::Value(Owner(), 0, 1, time, fly).Ease(ease).EndWith(*this);
    if (ignoreTimeScale) flight.Unscaled();
    if (moves) _moving = flight, vel = {};
    if (turns) _turning = flight, refEuler = {};
    return flight;
}

// ---- Showing something

void TransformFollower::EndVisit()
{
    if (!_isTweened) return;
    const Vector3 position = Owner().GetPosition();
    const Quaternion rotation = Owner().GetRotation();
    // Completing a visit clears this pose, but the next visit must still bring the locked axes
    // back to it. If y was 8 and the broken visit had led it to 3, then 3 would otherwise become
    // the new home.
    const std::optional<Pose> before = _beforeVisit;
    Tween::CompleteAllOf(Owner());
    _beforeVisit = before;
    SetCalmPosition(position); // the next move begins where the player looks now
    Owner().SetRotation(rotation);
}

bool TransformFollower::LookAtTween(const Visit& visit)
{
    constexpr float turningTime = 1; // seconds
    if (_isTweened && !visit.isForced) return false;
    // Read before `EndVisit`, whose completion step clears `_seenPoint`. The gaze then starts from
    // the point seen now and does not jump.
    const Vector3 seen = _seenPoint.value_or(target ? target->GetPosition() : visit.targetPoint);
    EndVisit();
    continiousAnimate.Kill();
    if (!_beforeVisit) _beforeVisit = {GetCalmPosition(), Owner().GetRotation().ToEuler()};

    const Vector3 lookout = GetLookout(visit);
    Tween there = Tween::Position(Owner(), lookout, visit.durationToTarget).Ease(InOutSine);
    if (visit.onHalfComplete) there.OnComplete(visit.onHalfComplete);
    if (visit.useDummyRoomImpact)
        there.OnComplete([this, point = visit.targetPoint] { _roomImpact = &RoomImpact::Place(point); });

    // Whom it follows may have changed or moved meanwhile.
    const auto flyBack = [this, lookout, point = visit.targetPoint](float share) {
        Owner().SetPosition(Lerp(lookout, GetFollowPosition(), share));
        if (target) _seenPoint = Lerp(point, target->GetPosition(), share);
    };
    Sequence flight(Owner());
    flight.Append(there)
        .Wait(visit.lookDelay)
        .Append(Tween::Value(Owner(), 0, 1, visit.durationBack, flyBack).Ease(InOutSine));
    const auto look = [this](Vector3 point) { _seenPoint = point; };
    // Runs beside the way there. Without `targetAngles`, `FollowRotation` still works during the
    // visit, and in `lookAtMode` it turns to this point.
    flight.Insert(0, Tween::Value(Owner(), seen, visit.targetPoint, visit.durationToTarget, look).Ease(InOutSine));
    if (visit.targetAngles) {
        const auto turn = [this](const Quaternion& rotation, float time) {
            return Tween::Rotation(Owner(), rotation, time).Ease(InOutSine);
        };
        flight.Insert(0, turn(Quaternion::Euler(*visit.targetAngles), turningTime));
        // Starts with the way back: at second 3 if the way there takes 1 second and the delay is
        // 2. The rotation is worked out now, unlike the position, so `FollowRotation` makes up any
        // difference afterwards.
        flight.Insert(visit.durationToTarget + visit.lookDelay,
                      turn(GetFollowRotation(GetFollowPosition()), visit.durationBack));
    }
    flight.EndWith(*this).OnComplete([this] {
        RoomImpact::Remove(std::exchange(_roomImpact, nullptr).Get());
        ComeToRest();
        _beforeVisit.reset();
        _seenPoint.reset();
        _taken.reset();
        PopupQueueElement::Remove(waitTag);
    });
    // Called after the clean-up but while `_isTweened` is still true, so a `ForceUpdateAnimated`
    // from here is ignored, while a forced visit is accepted.
    if (visit.onComplete) flight.OnComplete(visit.onComplete);
    // The callback may have forced the next flight.
    flight.OnComplete([this] { _isTweened = _lookAtAdditionalSequence.IsRunning(); });

    _lookAtAdditionalSequence = flight;
    _isTweened = true;
    _taken = visit.taken;
    _moving = flight;
    if (visit.targetAngles) _turning = flight;
    ComeToRest();
    PopupQueueElement::Add(waitTag);
    return true;
}

/// Where it stands during the visit, so that it sees the point.
Vector3 TransformFollower::GetLookout(const Visit& visit) const
{
    Vector3 aside = positionOffset;
    // Stands back against the direction in which it will look, so that the point lies straight
    // ahead.
    if (positionMode == PositionMode::localMode && visit.targetAngles)
        aside = Quaternion::Euler(*visit.targetAngles) * -Vector3::forward;
    else if (positionMode == PositionMode::localMode && target)
        aside = target->GetRotation() * positionOffset;
    // Only the direction of the offset counts; `distance` replaces its length. An offset of (0, 3,
    // -4) has the direction (0, 0.6, -0.8), so a distance of 10 gives (0, 6, -8) from the point.
    return visit.targetPoint + aside.Normalized() * visit.distance;
}

void TransformFollower::ComeToRest()
{
    SetCalmPosition(GetCalmPosition());
    ResetValues();
    shakeVector = {};
}

void TransformFollower::Shake(float strength, float time, int vibrato)
{
    // Even a short shake swings twice: 10 a second for 0.35 seconds gives 3 swings, but for 0.05
    // seconds it gives 0, which is raised to 2.
    const int swings = std::max(2, int(float(vibrato) * time));
    shakeTween.Kill();
    shakeVector = {};
    shakeTween = Tween::Shake(*this, {strength, strength, 0}, time, swings, [this](Vector3 by) { shakeVector = by; });
    shakeTween.Ease(Linear);
}
