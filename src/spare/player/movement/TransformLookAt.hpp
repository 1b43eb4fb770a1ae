#pragma once
#include "kernel/services/Behaviour.hpp"

class SceneObject;

/// Turns an actor at constant speed until he faces a point or an object. Keeps him upright.
class TransformLookAt final : public Behaviour {
public:
    DESCRIBED(TransformLookAt);
    enum class TargetType : int { Point, Object };
    float speed = 1; ///< degrees a second

    /// Call this instead of `Awake` if there is no `IDiNode`.
    void Init(SceneObject& turned, float turningSpeed);
    void SetPoint(Vector3 point);
    /// Makes him face the target wherever it goes. If the target is destroyed, he turns to the point that was set last.
    void SetPoint(SceneObject& target);

    void Awake(Ref<IDiNode> injector) override;
    void Enter() override;
    void Update() override;

private:
    Vector3 _point;
    Ref<SceneObject> _target;
    TargetType _targetType = TargetType::Point;

    Ref<SceneObject> _transform;
    float _rotation = 0; ///< degrees
};
ENUM_NAMES(TransformLookAt::TargetType, Point, Object)
