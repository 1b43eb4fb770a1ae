#pragma once
#include "engine/object/Component.hpp"

class PoolObject;

/// The free copies of one template. They sleep below its object, which never wakes; the one that came back last goes
/// first.
class PoolInstance final : public Component {
public:
    DESCRIBED(PoolInstance);
    Ref<SceneObject> Template;
    int InstantiateCount = 0; ///< how many copies there are in all

    /// A copy that is still switched off, so that it can be set up. `marker` is added when the template has none.
    PoolObject& Get(const TypeInfo& marker, Vector3 position, const Quaternion& rotation, SceneObject* parent);
    void Recycle(SceneObject& instance);
};
