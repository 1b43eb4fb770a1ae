#pragma once
#include "engine/object/Ref.hpp"

class ExtractableResourceSpawn;

/// Lets each `ExtractableResourceSpawn` make its node when the point that the camera looks at comes near. Never removes
/// a node.
class ExDistanceLoadSystem final : public Object {
public:
    static void AddSpawnPoint(ExtractableResourceSpawn& spawn);
    static void RemoveSpawnPoint(const ExtractableResourceSpawn& spawn);

    ExDistanceLoadSystem();

private:
    void Update();

    std::vector<Ref<ExtractableResourceSpawn>> _spawns;
};
