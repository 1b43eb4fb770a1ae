#pragma once
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include <deque>

/// Keeps pools of objects that are created before they are needed. Each pool has a name. Some objects are created at
/// once, the others in groups over time.
class PoolManager final : public Component {
public:
    DESCRIBED(PoolManager);
    static constexpr int order = -1000; ///< wakes before all components that use pools
    static Ref<PoolManager> Instance(); ///< the manager that woke last

    class PoolsSettings {
    public:
        DESCRIBED(PoolsSettings);
        Ref<SceneObject> PoolTemplate;
        int poolSize = 0;
        int instantlyFilledCount = 0; ///< objects that are created at once
        float fillDelay = 0;          ///< seconds between two groups
        int fillCountToDelay = 0;     ///< objects in each group
        bool autoResize = true;       ///< true: adds objects when the pool is empty
        int autoResizeCount = 10;     ///< how many objects `autoResize` adds

        std::deque<Ref<SceneObject>> poolInstances; ///< the free objects
    };

    /// Does nothing if there already is a pool with this key.
    void CreatePool(SceneObject& original, const std::string& poolKey, int count, int autoResizeCount = 10,
                    float fillDelay = 0, int fillCountToDelay = 0);
    void AddToPool(const std::string& poolKey, int count, bool useDelay);

    // Takes an object from a pool; none if there is no such pool or no free object. `disabled`: leaves it switched off.
    SceneObject* CreateFast(const std::string& poolKey, Vector3 position, const Quaternion& rotation,
                            bool disabled = false);
    SceneObject* CreateFast(const std::string& poolKey, SceneObject* parent, bool disabled = false);
    SceneObject* CreateFast(const std::string& poolKey, bool disabled = false);
    /// Gives the object back to its pool. `setParent`: also makes the object a child of the pool manager.
    void DisableFast(const std::string& poolKey, SceneObject& instance, bool setParent = true);

protected:
    void OnWake() override;

private:
    SceneObject* Take(const std::string& poolKey);
    Routine Fill(std::string poolKey, int count, bool useDelay);

    EngineSerializedDictionary<std::string, PoolsSettings> pools;
};
