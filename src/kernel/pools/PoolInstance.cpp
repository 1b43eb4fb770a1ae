#include "kernel/pools/PoolInstance.hpp"
#include "kernel/pools/PoolObject.hpp"

DESCRIBE(PoolInstance) {}

PoolObject& PoolInstance::Get(const TypeInfo& marker, Vector3 position, const Quaternion& rotation, SceneObject* parent)
{
    if (Owner().GetChildren().empty()) {
        Template->Copy(&Owner()).SetActive(false);
        ++InstantiateCount;
    }
    SceneObject& instance = *Owner().GetChildren().back();
    instance.SetParent(parent);
    instance.SetPosition(position);
    instance.SetRotation(rotation);

    PoolObject* own = nullptr;
    for (PoolObject* found : instance.GetComponents<PoolObject>())
        if (found->GetType().IsA(*marker.type)) own = found;
    if (!own) own = static_cast<PoolObject*>(&instance.AddComponent(marker));
    own->_poolInstance = this;
    own->OnGetFromPool();
    return *own;
}

void PoolInstance::Recycle(SceneObject& instance)
{
    instance.SetActive(false);
    instance.SetParent(&Owner());
}
