#pragma once
#include "world/World.hpp"

/// All components of this type in the world that are switched on; none outside of game scenes.
template <class T> std::vector<T*> ActiveInWorld()
{
    std::vector<T*> active;
    if (const Ref world = World::GetActualWorld())
        for (const Ref<T>& one : world->All<T>())
            if (one && one->Owner().IsActiveInHierarchy()) active.push_back(one.Get());
    return active;
}
