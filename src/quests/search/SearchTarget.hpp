#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

class ExtractableResource;
class ExtractableResourceSpawn;
class InventoryElement;

/// Where in the world an item can be mined, nearest first. Chests and crops are not looked at. With a `needLevel` only
/// what a tool of that level can break, unless it can break none of them.
class SearchTarget {
public:
    static std::vector<ExtractableResource*> SearchAllClosestMineResource(Vector3 position,
                                                                          const InventoryElement* neededResource,
                                                                          std::optional<int> needLevel = {});
    static std::vector<ExtractableResourceSpawn*>
    SearchAllClosestMineResourceSpawner(Vector3 position, const InventoryElement* neededResource,
                                        std::optional<int> needLevel = {});

    /// The node by which a source is judged: for a spawn that of its template, which may be missing.
    static const ExtractableResource* NodeOf(const ExtractableResource& node) { return &node; }
    static const ExtractableResource* NodeOf(const ExtractableResourceSpawn& spawn);
};
