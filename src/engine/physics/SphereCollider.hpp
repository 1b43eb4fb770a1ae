#pragma once
#include "engine/physics/Collider.hpp"

/// Stays round when its object is scaled unevenly: the radius follows the largest scale.
class SphereCollider final : public Collider {
public:
    DESCRIBED(SphereCollider);
    Vector3 GetCenter() const { return _center; }
    float GetRadius() const { return _radius; }
    void SetSphere(Vector3 center, float radius);
    Shape MakeShape() const override;

private:
    Vector3 _center; ///< in the object's space
    float _radius = 0.5f;
};
