#pragma once
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include <deque>

/// Pools of objects by name, made ahead of their use, some at once and the rest in groups over time.
class PoolManager final : public Component {
public:
    DESCRIBED(PoolManager);
    static constexpr int order = -1000; ///< before all who take from it
    static PoolManager* Instance();     ///< the one that woke last

    class PoolsSettings {
    public:
        DESCRIBED(PoolsSettings);
        Ref<SceneObject> PoolTemplate;
        int poolSize = 0;
        int instantlyFilledCount = 0; ///< how many of them are made at once
        float fillDelay = 0;          ///< seconds between two groups of the others
        int fillCountToDelay = 0;     ///< size of a group
        bool autoResize = true;       ///< fills up when it is empty
        int autoResizeCount = 10;     ///< objects that this adds

        std::deque<Ref<SceneObject>> poolInstances; ///< the free ones
    };

    /// A key that is taken keeps its pool.
    void CreatePool(SceneObject& original, const std::string& poolKey, int count, int autoResizeCount = 10,
                    float fillDelay = 0, int fillCountToDelay = 0);
    void AddToPool(const std::string& poolKey, int count, bool useDelay);

    // None when there is no such pool, or none is free. With `disabled` it stays switched off.
    SceneObject* CreateFast(const std::string& poolKey, Vector3 position, const Quaternion& rotation,
                            bool disabled = false);
    SceneObject* CreateFast(const std::string& poolKey, SceneObject* parent, bool disabled = false);
    SceneObject* CreateFast(const std::string& poolKey, bool disabled = false);
    /// Gives it back; with `setParent` below this object.
    void DisableFast(const std::string& poolKey, SceneObject& instance, bool setParent = true);

protected:
    void OnWake() override;

private:
    SceneObject* Take(const std::string& poolKey);
    Routine Fill(std::string poolKey, int count, bool useDelay);

    EngineSerializedDictionary<std::string, PoolsSettings> pools;
};
