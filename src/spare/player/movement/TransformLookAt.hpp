#pragma once
#include "kernel/services/Behaviour.hpp"

class SceneObject;

/// Turns an actor about the vertical, evenly fast, until he faces a point or an object. He stands upright then.
class TransformLookAt final : public Behaviour {
public:
    DESCRIBED(TransformLookAt);
    enum class TargetType : int { Point, Object };
    float speed = 1; ///< degrees a second

    /// In place of `Awake`, where there is no container.
    void Init(SceneObject& turned, float turningSpeed);
    void SetPoint(Vector3 point);
    /// When it has ended, the last point counts again.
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
