#pragma once
#include "engine/object/Component.hpp"

class Collider;

/// Where a solid collider of another object touches a collider of the listener's object.
struct Collision {
    Ref<Collider> collider; ///< that of the other object; none when it has ended, which raises an exit
    int layer = 0;          ///< layer and tag of the other object
    std::string tag;
    Vector3 point;
    Vector3 normal; ///< away from the other object
};

/// Is told what its object touches with the solid colliders on it or, if it has a `Body`, with all solid colliders of
/// that body. Contacts only count when physics moves at least one of the two sides. The calls come after each physics
/// step, exits first. Contacts are only looked for where there is a listener.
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
