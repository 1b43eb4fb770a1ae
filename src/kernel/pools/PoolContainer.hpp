#pragma once
#include "engine/object/Component.hpp"
#include <map>

class PoolInstance;

/// Holds all pools of a scene. Nothing below it ever wakes.
class PoolContainer final : public Component {
public:
    DESCRIBED(PoolContainer);
    /// Made at first use in each scene.
    static PoolContainer& GetInstance();
    PoolInstance& GetPool(SceneObject& original, const TypeInfo& marker);

private:
    using PoolKey = std::pair<std::uint64_t, const TypeInfo*>; ///< the template's identity, and the class of the marker
    std::map<PoolKey, Ref<PoolInstance>> _poolsDict;
};
