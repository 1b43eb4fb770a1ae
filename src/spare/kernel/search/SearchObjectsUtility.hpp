#pragma once
#include "engine/data/Scenes.hpp"
#include <algorithm>

class SearchObjectsUtility {
public:
    /// Searches the active scene only. T: class or interface.
    template <class T> static std::vector<T*> FindInterfacesOfType(bool includeInactive = false)
    {
        const auto search = includeInactive ? SceneObject::Search::All : SceneObject::Search::ActiveOnly;
        return Engine::Get().ActiveScene().GetComponentsInChildren<T>(search);
    }
    /// Despite its name, searches all scenes, not only the active one. With filters, only objects that also have one of
    /// the filter components.
    template <class T, class... Filters> static std::vector<T*> SearchScene()
    {
        std::vector<T*> found = Scenes::FindComponents<T>();
        if constexpr (sizeof...(Filters) > 0)
            std::erase_if(found, [](const T* component) {
                return !(component->Owner().template GetComponent<Filters>() || ...);
            });
        return found;
    }
    /// Finds the component T on each of these objects. With filters, only on objects that also have one of the filter
    /// components. Ignores objects and filter components in `exlude`.
    template <class T, class... Filters>
    static std::vector<T*> GetFilteredComponent(const std::vector<Ref<SceneObject>>& objects,
                                                const std::vector<const Object*>& exlude = {})
    {
        const auto counts = [&](const Object* one) { return one && std::ranges::count(exlude, one) == 0; };
        std::vector<T*> found;
        for (const Ref<SceneObject>& object : objects) {
            if (!counts(object.Get())) continue;
            const bool passes = (sizeof...(Filters) == 0) || (counts(object->GetComponent<Filters>()) || ...);
            if (T* const component = object->GetComponent<T>(); component && passes) found.push_back(component);
        }
        return found;
    }
};
