#pragma once
#include "engine/data/Scenes.hpp"

class SearchObjectsUtility {
public:
    /// In the active scene only. T: class or interface.
    template <class T> static std::vector<T*> FindInterfacesOfType(bool includeInactive = false)
    {
        const auto search = includeInactive ? SceneObject::Search::All : SceneObject::Search::ActiveOnly;
        return Engine::Get().ActiveScene().GetComponentsInChildren<T>(search);
    }
    /// In everything alive; with filters only on objects that have one of these, too.
    template <class T, class... Filters> static std::vector<T*> SearchScene()
    {
        std::vector<T*> found = Scenes::FindComponents<T>();
        if constexpr (sizeof...(Filters) > 0)
            std::erase_if(found, [](const T* component) {
                return !(component->Owner().template GetComponent<Filters>() || ...);
            });
        return found;
    }
};
