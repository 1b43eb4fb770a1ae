#pragma once
#include "engine/object/Ref.hpp"

class ExtractableResourceSpawn;

/// Lets each `ExtractableResourceSpawn` make its node once the camera looks at a point near the spawn. Never removes a
/// node.
class ExDistanceLoadSystem final : public Object {
public:
    static void AddSpawnPoint(ExtractableResourceSpawn& spawn);
    static void RemoveSpawnPoint(const ExtractableResourceSpawn& spawn);

    ExDistanceLoadSystem();

private:
    void Update();

    std::vector<Ref<ExtractableResourceSpawn>> _spawns;
};
