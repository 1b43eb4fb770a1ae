#pragma once
#include "engine/physics/Collider.hpp"

/// A capsule, the shape of people. It stands upright in its object's space.
class CapsuleCollider final : public Collider {
public:
    DESCRIBED(CapsuleCollider);
    float GetRadius() const { return _radius; }
    float GetHeight() const { return _height; }
    void SetCapsule(Vector3 center, float radius, float height);
    Shape MakeShape() const override;

private:
    Vector3 _center; ///< in the object's space
    float _radius = 0.5f;
    float _height = 2; ///< includes the round ends
};
