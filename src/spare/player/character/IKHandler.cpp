/*
 * Turns chest, head and right arm towards a target each time the animator has posed the figure.
 * Weights say how much of the turn each joint gets, and tweens move them smoothly to new values.
 */
#include "spare/player/character/IKHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "kernel/animation/FigureJoints.hpp"

DESCRIBE(IKHandler)
{
    FIELDS(targetType, ikTargetPosition, ikTarget, rightHandEulerOffset, rightHandWeight, headWeight, bodyWeight);
    OPERATIONS(TurnHand, TurnHead, TurnBody, ResetAllWeight);
}

void IKHandler::OnWake()
{
    _chest = FindFigureJoint(Owner(), "Chest");
    _head = FindFigureJoint(Owner(), "Head");
    _arm = FindFigureJoint(Owner(), "Right Arm");
    _hand = FindFigureJoint(Owner(), "Tool");
    Ref(GetComponent<Animator>())->onPosed.Add(this, &IKHandler::OnPosed);
}

void IKHandler::Change(Tween& tween, float& weight, float to, float time)
{
    // Two tweens on one weight would overwrite each other's values.
    tween.Kill();
    // The weight is held by reference and written after this call has returned, so it must be a
    // member and not a local.
    tween =
        Tween::Value(*this, weight, to, time, [&weight](float value) { weight = value; }).Ease(InOutSine).Unscaled();
}

void IKHandler::ResetAllWeight(float time)
{
    SetHandWeight(0, time);
    SetHeadWeight(0, time);
    SetBodyWeight(0, time);
}

Vector3 IKHandler::GetTargetPoint() const
{
    return targetType == TargetType::vector ? ikTargetPosition : ikTarget->GetPosition();
}

/// A share of the shortest turn that lets a direction of the joint point at the target.
static void AimJoint(SceneObject& joint, Vector3 direction, Vector3 target, float share)
{
    const Vector3 wanted = (target - joint.GetPosition()).Normalized();
    // A joint that is exactly at the target has no direction to turn to.
    if (share <= 0 || wanted == Vector3::zero) return;
    joint.SetRotation(Slerp({}, Quaternion::FromTo(direction.Normalized(), wanted), share) * joint.GetRotation());
}

void IKHandler::OnPosed()
{
    if (!IsLive() || (targetType == TargetType::transform && !ikTarget)) return;
    // The larger weight scales both: head 0.5 and body 0.2 turn the head by 0.25 and the chest by
    // 0.1.
    const float overall = std::max(headWeight, bodyWeight);
    // The chest comes first, as its turn may carry the head along, which then aims from its new
    // place.
    AimJoint(*_chest, _chest->Forward(), GetTargetPoint(), overall * bodyWeight);
    AimJoint(*_head, _head->Forward(), GetTargetPoint(), overall * headWeight);
    if (rightHandWeight > 0) LookHandToPlayer();
}

void IKHandler::LookHandToPlayer()
{
    const Vector3 target = GetTargetPoint();
    const Quaternion pointing =
        Quaternion::Look((target - _hand->GetPosition()).Normalized()) * Quaternion::Euler(rightHandEulerOffset);
    // Aims the line from arm to hand, not the arm's own forward direction.
    AimJoint(*_arm, _hand->GetPosition() - _arm->GetPosition(), target, rightHandWeight);
    _hand->SetRotation(Slerp(_hand->GetRotation(), pointing, rightHandWeight));
}
