/*
 * Eases its object towards a goal that is worked out afresh after each frame from the target, the
 * offsets and the two modes. OnAfterFrame takes one smoothed step, while ForceUpdate sets the goal
 * at once; both ask GetFollowPosition and GetFollowAngles. The speeds in vel and refEuler last
 * from frame to frame and belong to the smoothing alone.
 */
#include "player/TransformFollower.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/VectorUtilities.hpp"

DESCRIBE(TransformFollower)
{
    FIELDS(positionMode, rotationMode, positionOffset, eulerOffset, targetPosition, targetEulerRotation,
           positionSmoothDamp, rotationSmoothDamp, target);
}
DESCRIBE(TransformFollowerPresetData)
{
    FIELDS(positionOffset, eulerOffset, positionDamping, rotationDamping, positionMode, rotationMode);
}
DESCRIBE(CameraTransformFollowerPresetData) { FIELDS(fov, priority); }

void TransformFollower::SetPreset(const TransformFollowerPresetData& preset)
{
    positionOffset = preset.positionOffset;
    eulerOffset = preset.eulerOffset;
    positionSmoothDamp = preset.positionDamping;
    rotationSmoothDamp = preset.rotationDamping;
    positionMode = preset.positionMode;
    rotationMode = preset.rotationMode;
}

void TransformFollower::OnWake()
{
    if (target) ForceUpdate();
}

void TransformFollower::ForceUpdate()
{
    Owner().SetRotation(Quaternion::Euler(GetFollowAngles()));
    Owner().SetPosition(GetFollowPosition());
    // Speeds left from before the jump would carry the object past its new place.
    vel = refEuler = {};
}

void TransformFollower::OnAfterFrame()
{
    // Without a target GetFollowPosition returns zero, and the object would glide to the origin;
    // manualMode needs no target.
    if (positionMode != PositionMode::None && (target || positionMode == PositionMode::manualMode))
        Owner().SetPosition(
            SmoothDamp(Owner().GetPosition(), GetFollowPosition(), vel, positionSmoothDamp, Time::Delta()));
    // The object has already moved, so lookAtMode aims from its new position.
    if (rotationMode != RotationMode::None)
        Owner().SetRotation(Quaternion::Euler(VectorUtilities::SmoothDampEulerAngle(
            Owner().GetRotation().ToEuler(), GetFollowAngles(), refEuler, rotationSmoothDamp)));
}

Vector3 TransformFollower::GetFollowPosition() const
{
    if (positionMode == PositionMode::manualMode) return targetPosition;
    if (positionMode == PositionMode::None || !target) return {};
    // With offset (0, 2, -5) and an unscaled target at (10, 0, 0) that has made a half turn about
    // y, localMode gives (10, 2, 5), worldMode (10, 2, -5).
    return positionMode == PositionMode::localMode ? target->ToWorld(positionOffset)
                                                   : target->GetPosition() + positionOffset;
}

Vector3 TransformFollower::GetFollowAngles() const
{
    if (rotationMode == RotationMode::manualMode) return targetEulerRotation + eulerOffset;
    if (rotationMode == RotationMode::None || !target) return {};
    if (rotationMode == RotationMode::worldMode) return target->GetRotation().ToEuler() + eulerOffset;
    // Multiplying turns the offset about the target's own axes; worldMode adds the angles axis by
    // axis.
    if (rotationMode == RotationMode::localMode)
        return (target->GetRotation() * Quaternion::Euler(eulerOffset)).ToEuler();
    return Quaternion::Look(target->GetPosition() - Owner().GetPosition()).ToEuler() + eulerOffset;
}
