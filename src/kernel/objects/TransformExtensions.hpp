#pragma once
#include "engine/object/SceneObject.hpp"

class TransformExtensions {
public:
    /// Puts the object where its parent is, and turns it like that.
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
