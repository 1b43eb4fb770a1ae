#pragma once
#include "engine/object/Ref.hpp"

class ExtractableResourceSpawn;

/// Lets spawns make their nodes when the point that the camera looks at comes near. It never takes one away.
class ExDistanceLoadSystem final : public Object {
public:
    static void AddSpawnPoint(ExtractableResourceSpawn& spawn);
    static void RemoveSpawnPoint(const ExtractableResourceSpawn& spawn);

    ExDistanceLoadSystem();

private:
    void Update();

    std::vector<Ref<ExtractableResourceSpawn>> _spawns;
};
