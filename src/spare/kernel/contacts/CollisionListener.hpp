#pragma once
#include "engine/object/Component.hpp"

class Collider;

/// Where a solid collider of another object touches a collider of the listener's object.
struct Collision {
    Ref<Collider> collider; ///< the other object's collider; in `OnCollisionExit` it may already be gone
    int layer = 0;          ///< `layer` and `tag` are those of the other object
    std::string tag;
    Vector3 point;
    Vector3 normal; ///< points away from the other object
};

/// Base of components that want to know what solid things their object touches. With a `Body` on the object, all
/// colliders of the body count; without, only those on the object itself. Of two things that touch, at least one must
/// have a body that physics moves. The calls come after each physics step, exits first.
class CollisionListener : public Component {
protected:
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionStay(const Collision&) {} ///< called in every later physics step until the exit
    virtual void OnCollisionExit(const Collision&) {}

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Check();
    std::vector<Collision> FindCollisions() const;

    std::vector<Collision> _collisions;
};
