#pragma once
#include "kernel/pools/PoolObject.hpp"

/// Makes copies of templates, such as effects and pickups, and reuses copies that were given back. Each copy is handed
/// out switched off. Nothing else about a reused copy is reset. All copies end with their scene.
class PoolService {
public:
    /// A copy at this pose in the world. Without a parent it stands at the top of the active scene.
    static SceneObject& Instantiate(SceneObject& original, Vector3 position, const Quaternion& rotation,
                                    SceneObject* parent = nullptr)
    {
        return Instantiate<PoolObject>(original, position, rotation, parent).Owner();
    }
    /// T: the class of `PoolObject` that the copy needs. Each such class has pools of its own.
    template <class T>
    static T& Instantiate(SceneObject& original, Vector3 position, const Quaternion& rotation,
                          SceneObject* parent = nullptr)
    {
        return static_cast<T&>(Get(TypeInfo::Of(typeid(T)), original, position, rotation, parent));
    }
    /// Gives a copy back, or ends it when it comes from no pool. `delay`: scaled seconds; 0 = at once.
    static void Destroy(SceneObject* object, float delay = 0);

private:
    static PoolObject& Get(const TypeInfo& marker, SceneObject& original, Vector3 position, const Quaternion& rotation,
                           SceneObject* parent);
};
