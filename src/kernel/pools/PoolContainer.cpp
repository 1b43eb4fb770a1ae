/*
 * Finds or makes the one pool that belongs to a template and a marker class. The container itself
 * is made on demand and kept in the engine's shared data, and each pool is an object below it.
 */
#include "kernel/pools/PoolContainer.hpp"
#include "engine/Engine.hpp"
#include "kernel/pools/PoolInstance.hpp"

DESCRIBE(PoolContainer) {}

struct CurrentPoolContainer {
    Ref<PoolContainer> container;
};

PoolContainer& PoolContainer::GetInstance()
{
    Ref<PoolContainer>& instance = Engine::Get().Shared<CurrentPoolContainer>().container;
    if (!instance) {
        SceneObject& object = SceneObject::Create("PoolContainer");
        object.SetActive(false);
        instance = &object.AddComponent<PoolContainer>();
    }
    return *instance;
}

PoolInstance& PoolContainer::GetPool(SceneObject& original, const TypeInfo& marker)
{
    // A new key gets an empty entry here, which the block below fills through the reference. One
    // template used with two markers gets two pools.
    Ref<PoolInstance>& pool = _poolsDict[{original.GetId(), &marker}];
    if (!pool) {
        pool = &SceneObject::Create(original.name, &Owner()).AddComponent<PoolInstance>();
        pool->Template = &original;
    }
    return *pool;
}
