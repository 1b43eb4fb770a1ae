#pragma once
#include "engine/data/Scenes.hpp"
#include <algorithm>

class SearchFunctions {
public:
    /// All active components of class T, those nearest to `host` first.
    template <class T> static std::vector<T*> SearchAllClosestObjects(const SceneObject& host)
    {
        std::vector<T*> found = Scenes::FindComponents<T>();
        std::ranges::stable_sort(found, {}, [here = host.GetPosition()](const T* component) {
            return Distance(component->Owner().GetPosition(), here);
        });
        return found;
    }
};
