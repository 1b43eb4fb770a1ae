/*
 * Keeps lists of inactive copies of templates, by key, so that objects can be reused. Waking fills
 * the configured pools, and `CreatePool` adds more later. Taking removes an instance from its
 * list, and it counts as free again when `DisableFast` puts it back. All filling goes through one
 * routine, which can spread the copies over time.
 */
#include "spare/config/PoolManager.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(PoolManager::PoolsSettings)
{
    FIELDS(PoolTemplate, poolSize, instantlyFilledCount, fillDelay, fillCountToDelay, autoResize, autoResizeCount);
}
DESCRIBE(PoolManager) { FIELDS(pools); }

Ref<PoolManager> PoolManager::Instance() { return Live<PoolManager>(); }

// ---- Filling

void PoolManager::OnWake()
{
    Live<PoolManager>() = this;
    for (const std::string& key : std::vector(pools.Keys())) {
        const PoolsSettings& pool = *pools.Find(key);
        // A `poolSize` of 20 with 5 filled instantly makes 5 copies without delay and leaves 15 to
        // the delayed routine.
        const int later = pool.poolSize - pool.instantlyFilledCount;
        AddToPool(key, pool.instantlyFilledCount, false);
        AddToPool(key, later, true);
    }
}

void PoolManager::CreatePool(SceneObject& original, const std::string& poolKey, int count, int autoResizeCount,
                             float fillDelay, int fillCountToDelay)
{
    // A key that exists keeps its pool and template, so asking again for the same pool changes
    // nothing.
    if (pools.Find(poolKey)) return;
    PoolsSettings& pool = pools[poolKey];
    pool.PoolTemplate = &original;
    pool.poolSize = pool.instantlyFilledCount = count;
    pool.autoResize = autoResizeCount > 0;
    pool.autoResizeCount = autoResizeCount;
    pool.fillDelay = fillDelay;
    pool.fillCountToDelay = fillCountToDelay;
    AddToPool(poolKey, count, false);
}

void PoolManager::AddToPool(const std::string& poolKey, int count, bool useDelay)
{
    if (pools.Find(poolKey)) StartRoutine(Fill(poolKey, count, useDelay));
}

// The key is taken by value because the routine can outlive the caller's string.
Routine PoolManager::Fill(std::string poolKey, int count, bool useDelay)
{
    for (int made = 1; made <= count; ++made) {
        // Looked up anew for each copy, as pools may have been added during the wait.
        PoolsSettings& pool = *pools.Find(poolKey);
        SceneObject& instance = pool.PoolTemplate->Copy(&Owner());
        instance.SetActive(false);
        pool.poolInstances.push_back(&instance);
        // With a `fillCountToDelay` of 5 the pause comes after copies 5, 10 and so on. At 1 or
        // less it comes after every copy, and testing that first avoids a division by zero.
        const bool isGroupFull = pool.fillCountToDelay <= 1 || made % pool.fillCountToDelay == 0;
        const float delay = useDelay && isGroupFull ? pool.fillDelay : 0;
        if (delay > 0) co_await Seconds{delay};
    }
}

// ---- Use

SceneObject* PoolManager::Take(const std::string& poolKey)
{
    PoolsSettings* const pool = pools.Find(poolKey);
    if (!pool) return nullptr;
    auto& free = pool->poolInstances;
    std::erase(free, nullptr); // somebody has ended them
    if (free.empty() && !pool->autoResize) {
        Log::Warning("Pool is empty. Enable Auto resize to auto fill pool", this);
    } else if (free.empty()) {
        Log::Warning(poolKey + " reached max, auto resize is running", this);
        AddToPool(poolKey, pool->autoResizeCount, true);
    }
    // Looked at again because the refill may have added copies before its first pause. If it
    // hasn't, this call returns null and a later one can succeed.
    if (free.empty()) return nullptr;
    SceneObject* const taken = free.front().Get();
    free.pop_front();
    return taken;
}

SceneObject* PoolManager::CreateFast(const std::string& poolKey, Vector3 position, const Quaternion& rotation,
                                     bool disabled)
{
    // The result is null for an unknown key or an empty pool, so callers must check it.
    SceneObject* const instance = Take(poolKey);
    if (!instance) return nullptr;
    instance->SetParent(nullptr);
    instance->SetPosition(position);
    instance->SetRotation(rotation);
    instance->SetActive(!disabled);
    return instance;
}

SceneObject* PoolManager::CreateFast(const std::string& poolKey, SceneObject* parent, bool disabled)
{
    SceneObject* const instance = Take(poolKey);
    if (!instance) return nullptr;
    instance->SetParent(parent);
    instance->SetActive(!disabled);
    return instance;
}

// Leaves parent and place as they are: a fresh copy stays below the pool's object.
SceneObject* PoolManager::CreateFast(const std::string& poolKey, bool disabled)
{
    SceneObject* const instance = Take(poolKey);
    if (instance) instance->SetActive(!disabled);
    return instance;
}

// Call it once for each instance taken, as every call adds an entry to the list. With an unknown
// key the instance is still switched off, but joins no pool.
void PoolManager::DisableFast(const std::string& poolKey, SceneObject& instance, bool setParent)
{
    instance.SetActive(false);
    if (setParent) instance.SetParent(&Owner());
    if (PoolsSettings* pool = pools.Find(poolKey)) pool->poolInstances.push_back(&instance);
}
