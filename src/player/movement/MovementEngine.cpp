/*
 * Turns the input into a velocity in each physics step, and into a heading after each frame. The
 * velocity is worked out in a local copy, which passes through the modificators before the body
 * gets it. `disable` halts both paths, but the setters still act on the body directly.
 */
#include "player/movement/MovementEngine.hpp"
#include "engine/physics/Body.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"
#include "player/movement/GroundChecker.hpp"

DESCRIBE(MovementEngine)
{
    FIELDS(_modificators, _rg, _groundChecker, SpeedFactor, CurrentSpeed, MaxSpeed, RotateSpeed, lookAtTargetSpeed,
           LockRotation, disable);
    OPERATIONS(Stop, SetKinematic);
}

void MovementEngine::OnWake()
{
    // Covers the modificators that are listed by now. Later ones are initialised in
    // `AddModificator`, before they join the list.
    for (const auto& modificator : _modificators) modificator->Init(*this, *_rg, *_groundChecker);
}

// ---- Walking

void MovementEngine::OnPhysicsStep()
{
    if (disable) return;
    Vector3 velocity = _groundChecker->IsGrounded() ? GetDesiredVelocity() : _rg->velocity;
    for (const auto& modificator : _modificators) modificator->PreVelocityUpdate(velocity);
    // Until this line the body still has its old velocity. `PreVelocityUpdate` can compare the
    // two, and `AfterVelocityUpdate` finds the new one in place.
    _rg->velocity = velocity;
    for (const auto& modificator : _modificators) modificator->AfterVelocityUpdate();
}

Vector3 MovementEngine::GetDesiredVelocity() const
{
    // The vertical speed is kept, so walking doesn't cancel a fall or a jump. Direction (0.6, 0,
    // 0.8) at speed 5 and factor 1, while sinking at 2, gives (3, -2, 4).
    return Flat(MoveDirection) * (SpeedFactor * CurrentSpeed) + Vector3::up * _rg->velocity.y;
}

// Both must be cleared. If `MoveDirection` stayed, the next step on the ground would set the body
// moving again.
void MovementEngine::Stop() { MoveDirection = _rg->velocity = {}; }

void MovementEngine::SetSpeed(float speed)
{
    CurrentSpeed = std::max(0.0f, std::min(speed, MaxSpeed));
    // Listeners get the limited value: with a `MaxSpeed` of 5, a request for 7 reports 5.
    onSpeedChanged(CurrentSpeed);
}

void MovementEngine::SetSpeed(float speed, float maxSpeed)
{
    // The limit has to change first. Otherwise a speed of 8 with a new limit of 10 would still be
    // cut to the old limit of 5.
    MaxSpeed = maxSpeed;
    SetSpeed(speed);
}

// ---- Turning

void MovementEngine::OnAfterFrame()
{
    if (disable) return;
    if (!lookAtTarget) return UpdateRotation(MoveDirection);
    const Vector3 toTarget = lookAtTarget->GetPosition() - _rg->Owner().GetPosition();
    // Flattening keeps the body upright when the target is higher or lower. It comes after
    // normalising, so a target straight overhead leaves almost no length and causes no turn.
    UpdateRotation(Flat(toTarget.Normalized()), lookAtTargetSpeed);
}

void MovementEngine::UpdateRotation(Vector3 direction, float speed)
{
    constexpr float shortest = 0.01f;
    // Without input there is no direction to look in, so the body keeps its last heading.
    if (LockRotation || direction.Length() <= shortest) return;
    SceneObject& body = _rg->Owner();
    // At 360 degrees a second, a frame of 0.02 seconds turns the body by 7.2 degrees at most.
    body.SetRotation(RotateTowards(body.GetRotation(), Quaternion::Look(direction), speed * Time::Delta()));
}

float MovementEngine::GetSlant() const { return Dot(MoveDirection.Normalized(), Owner().Right()); }

// ---- The body

Vector3 MovementEngine::GetVelocity() const { return _rg->velocity; }
void MovementEngine::SetVelocityY(float velocity) { _rg->velocity.y = velocity; }
void MovementEngine::AddVelocityY(float velocity) { _rg->velocity.y += velocity; }
void MovementEngine::SetKinematic(bool isKinematic) { _rg->isKinematic = isKinematic; }

void MovementEngine::SetPositionY(float y)
{
    SceneObject& body = _rg->Owner();
    body.SetPosition(Flat(body.GetPosition()) + Vector3::up * y);
}

// ---- Modificators

void MovementEngine::AddModificator(std::shared_ptr<MovementModificator> modificator)
{
    modificator->Init(*this, *_rg, *_groundChecker);
    _modificators.push_back(std::move(modificator));
}

MovementModificator* MovementEngine::FindModificator(const std::type_info& type) const
{
    for (const auto& entry : _modificators)
        if (MovementModificator* modificator = entry.get(); typeid(*modificator) == type) return modificator;
    return nullptr;
}

void MovementEngine::RemoveModificator(const MovementModificator* modificator)
{
    // The pointer is null if `GetModificator` found no such class. It then matches no entry, and
    // the list stays as it is.
    std::erase_if(_modificators, [&](const auto& entry) { return entry.get() == modificator; });
}
