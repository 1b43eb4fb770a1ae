/*
 * Drives a physics body from a stored direction and speed. Each physics step probes the ground
 * first; velocity and rotation are then updated in that step or in the frame, as their update
 * types say. The probe leaves two results: the grounded flag, without which no velocity is set,
 * and the slope rotation, which tilts the direction. The two look-at methods turn the body to a
 * point instead and ignore the stored direction.
 */
#include "spare/navigation/MovementModule.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/Flat.hpp"

DESCRIBE(MovementModule)
{
    FIELDS(rg, checkGroundPivot, canMove, canRotate, useGroundNormalForMovement, movementUpdateType, rotationUpdateType,
           groundLayer, _speedFactor, _currentSpeed, _maxSpeed, _rotationSpeed, ovelapGroundRadius);
    OPERATIONS(SetMovementState);
}

void MovementModule::OnPhysicsStep()
{
    // Comes before both updates, so that they use this step's ground. Updates that run in the
    // frame use the result of the latest physics step.
    CheckGrounded();
    if (movementUpdateType == UpdateType::PhysicsStep) UpdateMovement();
    if (rotationUpdateType == UpdateType::PhysicsStep) UpdateRotation(Time::Step());
}

void MovementModule::OnFrame()
{
    if (movementUpdateType == UpdateType::Frame) UpdateMovement();
    if (rotationUpdateType == UpdateType::Frame) UpdateRotation(Time::Delta());
}

void MovementModule::CheckGrounded()
{
    constexpr float above = 1, reach = 3; // metres
    _isGrounded = HasGroundCollision(ovelapGroundRadius);
    if (!useGroundNormalForMovement) return;
    // The ray starts 1 metre above the position, so that ground level with it is still hit, and
    // ends 2 metres below it. On a miss the last angle stays.
    if (const auto hit = Physics::Raycast({GetPosition() + Vector3::up * above, -Vector3::up}, reach, groundLayer))
        _groundAngle = Quaternion::FromTo(Vector3::up, hit->normal);
}

bool MovementModule::HasGroundCollision(float radius) const
{
    Ref<Collider> found[1];
    return Physics::OverlapSphere(checkGroundPivot->GetPosition(), radius, found, groundLayer) > 0;
}

void MovementModule::UpdateMovement()
{
    if (_isGrounded && canMove) rg->velocity = GetDesiredVelocity();
}

Vector3 MovementModule::GetDesiredVelocity() const
{
    // The direction is not normalized, so its length scales the speed: at speed 5 and factor 1, a
    // level direction of length 0.5 gives 2.5 metres a second.
    return Flat(GetDirectionOnGround()) * (_currentSpeed * _speedFactor) + Vector3::up * rg->velocity.y;
}

void MovementModule::UpdateRotation(float seconds)
{
    // A zero direction has no heading, so the body keeps the rotation it has.
    if (!canRotate || _direction == Vector3::zero) return;
    const Quaternion ahead = Quaternion::Look(GetDirectionOnGround());
    GetTransform().SetRotation(RotateTowards(GetTransform().GetRotation(), ahead, _rotationSpeed * seconds));
}

std::optional<Quaternion> MovementModule::FindTurnTo(Vector3 target) const
{
    const Vector3 way = Flat(target - GetPosition());
    return way == Vector3::zero ? std::nullopt : std::optional(Quaternion::Look(way));
}

void MovementModule::LookAt(Vector3 target, float seconds)
{
    if (const auto turned = FindTurnTo(target)) Tween::Rotation(GetTransform(), *turned, seconds);
}

void MovementModule::LookAtUpdate(Vector3 target)
{
    // The limit holds for a call, not for a second: a half turn takes 12 calls, however fast they
    // follow each other.
    constexpr float mostDegrees = 15;
    const auto turned = FindTurnTo(target);
    if (canRotate && turned)
        GetTransform().SetRotation(RotateTowards(GetTransform().GetRotation(), *turned, mostDegrees));
}

void MovementModule::SetSpeed(float speed, float maxSpeed)
{
    _maxSpeed = maxSpeed;
    // SetSpeed(8, 5) stores 5, and a negative speed stores 0. Listeners are told even if the speed
    // stays the same.
    _currentSpeed = std::max(0.0f, std::min(speed, maxSpeed));
    onSpeedChanged(_currentSpeed);
}

void MovementModule::SetMovementState(MovementState state)
{
    // The new state is stored before the event, so a listener that asks for the state gets the new
    // one. Setting the same state again tells nobody.
    if (std::exchange(_state, state) != state) onMovementStateChanged(state);
}

SceneObject& MovementModule::GetTransform() const { return rg->Owner(); }
