/*
 * Hands one material to the active colliders once, at the first frame; colliders that are added or
 * switched on later are not touched.
 */
#include "engine/physics/Collider.hpp"

/// Makes all colliders below it of one material.
class ApplyPhysicsMaterial final : public Component {
public:
    DESCRIBED(ApplyPhysicsMaterial);

protected:
    void OnFirstFrame() override
    {
        for (Collider* collider : Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly))
            collider->SetMaterial(_material.Get());
    }

private:
    Ref<const PhysicsMaterial> _material;
};
DESCRIBE(ApplyPhysicsMaterial) { FIELDS(_material); }
