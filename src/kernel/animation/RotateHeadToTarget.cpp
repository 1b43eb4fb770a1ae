/*
 * Turns the head towards a target in `OnAfterFrame`, overriding the rotation that the animation
 * gave it. The helper carries the gaze from one frame to the next: each frame smooths on from the
 * helper's rotation and copies the result to the head.
 */
#include "kernel/animation/RotateHeadToTarget.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/animation/FigureJoints.hpp"
#include "kernel/space/VectorUtilities.hpp"

DESCRIBE(RotateHeadToTarget) { FIELDS(_head, _helper, _isActive, _target); }

void RotateHeadToTarget::OnWake()
{
    if (!_head) _head = FindFigureJoint(Owner(), "Head");
    if (!_helper) _helper = &SceneObject::Create("Gaze", &Owner());
}

void RotateHeadToTarget::SetHeadTurnState(bool state, SceneObject* target, float delay)
{
    // Holds the target in a `Ref`, since it may be destroyed during the delay.
    Tween::Call(*this, delay, [this, state, seen = Ref(target)] {
        // Begins at the head's present rotation, so that the gaze doesn't jump to where an earlier
        // turn ended.
        _helper->SetRotation(_head->GetRotation());
        _target = seen;
        _isActive = state;
    });
}

void RotateHeadToTarget::OnAfterFrame()
{
    constexpr float smoothTime = 0.1f; // seconds
    if (!_isActive || !_target) return;
    _helper->SetPosition(_head->GetPosition());
    const Vector3 desired = Quaternion::Look((_target->GetPosition() - _head->GetPosition()).Normalized()).ToEuler();
    const Vector3 now = _helper->GetRotation().ToEuler();
    // `refEuler` must persist between frames: the smoothing reads the speed from it and updates
    // it.
    _helper->SetRotation(Quaternion::Euler(VectorUtilities::SmoothDampEulerAngle(now, desired, refEuler, smoothTime)));
    _head->SetRotation(_helper->GetRotation());
}
