#pragma once
#include "engine/object/Component.hpp"

class PoolObject;

/// The free copies of one template. They wait below this object, switched off. The copy that came back last is handed
/// out first.
class PoolInstance final : public Component {
public:
    DESCRIBED(PoolInstance);
    Ref<SceneObject> Template;
    int InstantiateCount = 0; ///< how many copies there are in all

    /// Hands out a copy that is still switched off, so that it can be set up. `marker`: the class of `PoolObject` that
    /// the copy needs; it is added when missing.
    PoolObject& Get(const TypeInfo& marker, Vector3 position, const Quaternion& rotation, SceneObject* parent);
    void Recycle(SceneObject& instance);
};
