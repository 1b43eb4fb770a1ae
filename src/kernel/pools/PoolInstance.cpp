/*
 * Lends out copies of a template and takes them back. The children of the pool's object are the
 * list of free copies: `Get` moves the last one out, making one first if there is none, and
 * `Recycle` moves it in again.
 */
#include "kernel/pools/PoolInstance.hpp"
#include "kernel/pools/PoolObject.hpp"
#include <algorithm>

DESCRIBE(PoolInstance) {}

PoolObject& PoolInstance::Get(const TypeInfo& marker, Vector3 position, const Quaternion& rotation, SceneObject* parent)
{
    if (Owner().GetChildren().empty()) {
        Template->Copy(&Owner()).SetActive(false);
        ++InstantiateCount;
    }
    SceneObject& instance = *Owner().GetChildren().back();
    // The parent comes first, so that the pose set next holds in the world whatever the parent is.
    instance.SetParent(parent);
    instance.SetPosition(position);
    instance.SetRotation(rotation);

    const auto markers = instance.GetComponents<PoolObject>();
    // A subclass of the marker's class fits, too.
    const auto own = std::find_if(markers.begin(), markers.end(),
                                  [&marker](const PoolObject* found) { return found->GetType().IsA(*marker.type); });
    PoolObject& pooled = own != markers.end() ? **own : static_cast<PoolObject&>(instance.AddComponent(marker));
    // Set before the hook runs, so that the copy already knows its pool there.
    pooled._poolInstance = this;
    pooled.OnGetFromPool();
    return pooled;
}

void PoolInstance::Recycle(SceneObject& instance)
{
    instance.SetActive(false);
    instance.SetParent(&Owner());
}
