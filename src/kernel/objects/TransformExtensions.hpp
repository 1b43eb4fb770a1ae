#pragma once
#include "engine/object/SceneObject.hpp"

class TransformExtensions {
public:
    /// Gives the object the position and rotation of its parent.
    static void ResetTransform(SceneObject& object, bool includeScale = true)
    {
        object.SetLocalPosition({});
        object.SetLocalRotation({});
        if (includeScale) object.SetLocalScale(Vector3::one);
    }
    /// Whether an object above this one is switched off; its own switch does not count.
    static bool IsAnyParentInactive(const SceneObject& object)
    {
        const SceneObject* parent = object.GetParent();
        while (parent && parent->IsActive()) parent = parent->GetParent();
        return parent != nullptr;
    }
};
