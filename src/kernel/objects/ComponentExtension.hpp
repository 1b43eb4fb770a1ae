#pragma once
#include "engine/object/Component.hpp"

class ComponentExtension {
public:
    /// Calls `onUpdate` at once with 0, then every frame with the scaled seconds since this call. To end the calls,
    /// stop the returned routine.
    static RoutineId UpdateCall(Component& host, std::function<void(float)> onUpdate);
    /// The object's own component of this class; added when it has none.
    template <class T> static T& EnsureComponent(SceneObject& object)
    {
        T* const found = object.GetComponent<T>();
        return found ? *found : object.AddComponent<T>();
    }
};
