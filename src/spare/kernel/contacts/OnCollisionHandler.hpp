/*
 * Forwards the three contact calls of the listener to events of the scene, all through one shared
 * filter.
 */
#pragma once
#include "kernel/contacts/ContactFilter.hpp"
#include "spare/kernel/contacts/CollisionListener.hpp"

/// Lets a scene react when something bumps into this object.
class OnCollisionHandler final : public CollisionListener {
public:
    DESCRIBED(OnCollisionHandler);
    FilterType filterType = FilterType::none;
    LayerMask layers;
    std::string tagName;
    SceneEvent<const Collision&> onCollisionEnter, onCollisionStay, onCollisionExit;

protected:
    void OnCollisionEnter(const Collision& collision) override { Raise(onCollisionEnter, collision); }
    void OnCollisionStay(const Collision& collision) override { Raise(onCollisionStay, collision); }
    void OnCollisionExit(const Collision& collision) override { Raise(onCollisionExit, collision); }

private:
    // Filters by the layer and tag stored in the contact, so an exit can be judged even when the
    // collider is already gone.
    void Raise(const SceneEvent<const Collision&>& event, const Collision& collision) const;
};
