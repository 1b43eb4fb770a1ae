#pragma once
#include "engine/physics/Collider.hpp"

/// The colliders around a point, not sorted by distance.
class Nearby {
public:
    /// `tag`: the tag of their objects; empty = any. `capacity`: looks at no more colliders than this.
    Nearby(Vector3 center, float radius, LayerMask layers, std::string_view tag = {}, int capacity = 100);

    std::vector<Ref<Collider>> colliders;

    /// Looks for a T on the object of each collider and on its parents, and returns the first T for which `passes` is
    /// true. May return none.
    template <class T, class Test> T* Find(const Test& passes) const
    {
        for (const Ref<Collider>& collider : colliders)
            if (T* const found = collider->Owner().GetComponentInParent<T>(); found && passes(*found)) return found;
        return nullptr;
    }
};
