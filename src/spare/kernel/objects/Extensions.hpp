#pragma once
#include "engine/object/Copier.hpp"
#include <cmath>

class Extensions {
public:
    /// The number of the layer in a mask with one layer; -1 for an empty mask.
    static int GetIndexFromLayerMask(LayerMask mask)
    {
        return mask.bits == 0 ? -1 : int(std::nearbyint(float(std::log2(double(std::uint32_t(mask.bits))))));
    }
    /// Copies all described members of `other` to `destination`. If their classes differ, copies nothing and returns
    /// null.
    template <class T> static T* GetCopyOf(Component& destination, const T& other)
    {
        const TypeInfo& type = other.GetType();
        if (&destination.GetType() != &type) return nullptr;
        const bool wasEnabled = destination.IsEnabled();
        destination.SetEnabled(false); // switched off and on again, so that other systems notice the new values
        Copier().CopyFields(type, dynamic_cast<void*>(&destination), dynamic_cast<const void*>(&other));
        destination.SetEnabled(wasEnabled);
        return dynamic_cast<T*>(&destination);
    }
    /// Adds a copy of the component to the object.
    template <class T> static T& AddComponent(SceneObject& object, const T& toAdd)
    {
        return *GetCopyOf(object.AddComponent(toAdd.GetType()), toAdd);
    }
};
