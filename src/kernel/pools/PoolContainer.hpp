#pragma once
#include "engine/object/Component.hpp"
#include <map>

class PoolInstance;

/// Holds all pools of a scene. Its object is switched off, so the free copies below it stay off, too.
class PoolContainer final : public Component {
public:
    DESCRIBED(PoolContainer);
    /// Made at first use in each scene.
    static PoolContainer& GetInstance();
    PoolInstance& GetPool(SceneObject& original, const TypeInfo& marker);

private:
    /// The id of the template, and the class of `PoolObject` that its copies need.
    using PoolKey = std::pair<std::uint64_t, const TypeInfo*>;
    std::map<PoolKey, Ref<PoolInstance>> _poolsDict;
};
