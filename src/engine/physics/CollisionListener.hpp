#pragma once
#include "engine/object/Component.hpp"

class Collider;

/// Where a solid collider of another object touches one's own.
struct Collision {
    Ref<Collider> collider; ///< the other one; none in an exit when it has ended
    int layer = 0;          ///< of its object, like the tag
    std::string tag;
    Vector3 point;
    Vector3 normal; ///< away from the other one
};

/// Hears what the solid colliders of its object touch; on an object with a `Body`, all that belong to that. One of two
/// that touch must be moved by physics. The calls come after each physics step, first all exits. Only those who listen
/// pay for it.
class CollisionListener : public Component {
protected:
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionStay(const Collision&) {} ///< in every later physics step
    virtual void OnCollisionExit(const Collision&) {}

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Check();
    std::vector<Collision> FindCollisions() const;

    std::vector<Collision> _collisions;
};
