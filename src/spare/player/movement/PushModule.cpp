/*
 * A push is kept apart from the body's own velocity, loses strength in each physics step and is
 * mixed in by `ApplyPushVelocity`. After the physics has moved the body, `OnMovedByPhysics` notes
 * the resulting velocity and how much push went into it. The next `ApplyPushVelocity` needs both
 * to take the old push out before it adds the new one; otherwise pushes would pile up.
 */
#include "spare/player/movement/PushModule.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"

DESCRIBE(PushDragConfig) { FIELDS(_minDelta, _drag, _magnitudePowerOf); }
DESCRIBE(PushModule)
{
    FIELDS(_rg, _dragConfig, _autoApplyToRigibody, _pushModifier, _pushHeightModifier);
    OPERATIONS(PushAwayFrom, AddVelocityY);
}

float PushDragConfig::GetPushDelta(float magnitude) const
{
    // With the defaults, a push of 20 loses 40 metres a second each second; from 10 downwards the
    // minimum of 10 applies.
    return std::max(_minDelta, _drag * std::pow(magnitude, _magnitudePowerOf));
}

void PushModule::Push(Vector3 force)
{
    AddVelocityY(force.y);
    _pushVelocity = Flat(force);
}

void PushModule::PushAt(Vector3 point, float force)
{
    const Vector3 away = Flat(Owner().GetPosition() - point).Normalized();
    Push((away * _pushModifier + Vector3::up * _pushHeightModifier) * force);
}

void PushModule::AddVelocityY(float velocity) { _rg->velocity.y += velocity; }

void PushModule::ApplyPushVelocity(bool isAdditive, Vector3& velocity)
{
    // In the air nobody sets the velocity anew, so the last push is still in it, unless a wall has stopped that.
    if (Flat(velocity) == _movedVelocity) {
        const Vector3 way = _lastPush.Normalized();
        // Takes out only what is left of the push: if 5 were added and a wall left 3, it removes
        // 3, so the body is not thrown back.
        velocity -= way * std::clamp(Dot(velocity, way), 0.0f, _lastPush.Length());
        // Cleared so that a second call in the same step cannot take the push out twice.
        _lastPush = {};
    }
    velocity = _pushVelocity + (isAdditive ? velocity : Vector3::up * velocity.y);
    _appliedPush += _pushVelocity;
}

void PushModule::OnEnabled()
{
    PhysicsWorld::Get(); // it steps first
    Engine::Get().onPhysicsStep.Add(this, &PushModule::OnMovedByPhysics);
}

void PushModule::OnDisabled() { Engine::Get().onPhysicsStep.Remove(this, &PushModule::OnMovedByPhysics); }

void PushModule::OnPhysicsStep()
{
    const float loss = _dragConfig.GetPushDelta(_pushVelocity.Length()) * Time::Step();
    _pushVelocity.x = MoveTowards(_pushVelocity.x, 0, loss);
    _pushVelocity.z = MoveTowards(_pushVelocity.z, 0, loss);
    if (_autoApplyToRigibody) ApplyPushVelocity(true, _rg->velocity);
}

void PushModule::OnMovedByPhysics()
{
    _movedVelocity = Flat(_rg->velocity);
    // Starts the sum for the next step at zero.
    _lastPush = std::exchange(_appliedPush, {});
}
