/*
 * Leads requests for copies to the pool of their template and marker, and leads returns to the
 * copy's own `PoolObject`. Objects without that component are destroyed instead.
 */
#include "kernel/pools/PoolService.hpp"
#include "kernel/pools/PoolContainer.hpp"
#include "kernel/pools/PoolInstance.hpp"

PoolObject& PoolService::Get(const TypeInfo& marker, SceneObject& original, Vector3 position,
                             const Quaternion& rotation, SceneObject* parent)
{
    return PoolContainer::GetInstance().GetPool(original, marker).Get(marker, position, rotation, parent);
}

void PoolService::Destroy(SceneObject* object, float delay)
{
    // Null is allowed and does nothing.
    if (!object) return;
    if (auto* pooled = object->GetComponent<PoolObject>())
        pooled->Recycle(delay);
    else
        object->DestroyAfter(delay);
}
