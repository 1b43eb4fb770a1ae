/*
 * Each update turns the actor's heading a little towards the goal and writes it back as a pure
 * rotation about the vertical axis. `Init` or `Awake` must have supplied the actor before `Enter`
 * reads his heading.
 */
#include "spare/player/movement/TransformLookAt.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(TransformLookAt) { FIELDS(_point, _target, _targetType, speed); }

void TransformLookAt::Init(SceneObject& turned, float turningSpeed)
{
    _transform = &turned;
    speed = turningSpeed;
}

void TransformLookAt::SetPoint(Vector3 point)
{
    _point = point;
    _targetType = TargetType::Point;
}

void TransformLookAt::SetPoint(SceneObject& target)
{
    _target = &target;
    _targetType = TargetType::Object;
}

void TransformLookAt::Awake(Ref<IDiNode> injector) { _transform = injector->Get<SceneObject>(); }
// Starts from the way he faces now, so that he does not jump to an older heading.
void TransformLookAt::Enter() { _rotation = _transform->GetRotation().ToEuler().y; }

void TransformLookAt::Update()
{
    const Vector3 goal = _targetType == TargetType::Object && _target ? _target->GetPosition() : _point;
    const Vector3 way = goal - _transform->GetPosition();
    // `x` comes first because heading 0 looks along z: a goal straight along x gives 90 degrees.
    _rotation = MoveTowardsAngle(_rotation, std::atan2(way.x, way.z) * radiansToDegrees, speed * Time::Delta());
    _transform->SetRotation(Quaternion::Euler({0, _rotation, 0}));
}
