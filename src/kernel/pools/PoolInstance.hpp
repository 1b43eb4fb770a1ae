#pragma once
#include "engine/object/Component.hpp"

class PoolObject;

/// The free copies of one template. They wait, asleep, below this object. The copy that came back last is handed out
/// first.
class PoolInstance final : public Component {
public:
    DESCRIBED(PoolInstance);
    Ref<SceneObject> Template;
    int InstantiateCount = 0; ///< how many copies there are in all

    /// A copy that is still switched off, so that it can be set up. Adds a component of class `marker` if it has none.
    PoolObject& Get(const TypeInfo& marker, Vector3 position, const Quaternion& rotation, SceneObject* parent);
    void Recycle(SceneObject& instance);
};
