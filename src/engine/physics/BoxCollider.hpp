/*
 * A box that turns and scales with its object; `SetBox` stores both measures at once and then
 * refreshes the collider.
 */
#pragma once
#include "engine/physics/Collider.hpp"

class BoxCollider final : public Collider {
public:
    DESCRIBED(BoxCollider);
    Vector3 GetCenter() const { return _center; }
    Vector3 GetSize() const { return _size; }
    void SetBox(Vector3 center, Vector3 size);
    Shape MakeShape() const override;

private:
    Vector3 _center; ///< in the object's space
    Vector3 _size = Vector3::one;
};
