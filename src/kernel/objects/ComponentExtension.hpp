#pragma once
#include "engine/object/Component.hpp"

class ComponentExtension {
public:
    /// Calls with 0 at once, then every frame with the scaled seconds since. The host stops it like any of its
    /// routines.
    static RoutineId UpdateCall(Component& host, std::function<void(float)> onUpdate);
    /// The object's own component of this class; added when it has none.
    template <class T> static T& EnsureComponent(SceneObject& object)
    {
        T* const found = object.GetComponent<T>();
        return found ? *found : object.AddComponent<T>();
    }
};
