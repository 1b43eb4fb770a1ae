#pragma once
#include "engine/math/Vector3.hpp"
#include <optional>
#include <vector>

class ExtractableResource;
class ExtractableResourceSpawn;
class InventoryElement;

/// Finds the places in the world where an item can be mined, nearest first. Chests and crops don't count. With
/// `needLevel`, lists only sources that a tool of that level can break or, if there are none, all sources.
class SearchTarget {
public:
    static std::vector<ExtractableResource*> SearchAllClosestMineResource(Vector3 position,
                                                                          const InventoryElement* neededResource,
                                                                          std::optional<int> needLevel = {});
    static std::vector<ExtractableResourceSpawn*>
    SearchAllClosestMineResourceSpawner(Vector3 position, const InventoryElement* neededResource,
                                        std::optional<int> needLevel = {});

    /// The node that says what a source gives and which tool it needs. For a spawn point that is the node of its
    /// template, which may be missing.
    static const ExtractableResource* NodeOf(const ExtractableResource& node) { return &node; }
    static const ExtractableResource* NodeOf(const ExtractableResourceSpawn& spawn);
};
