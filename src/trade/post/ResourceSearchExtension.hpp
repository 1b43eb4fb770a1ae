#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class CommonItem;
class ExtractableResource;
class PickUpResource;
class SceneObject;

/// Finds where in the world an item can be mined or picked up. The place nearest to `host` comes first.
struct ResourceSearchExtension {
    /// Nodes that stand and can be mined now.
    static std::vector<ExtractableResource*> SearchAllClosestMineResource(const SceneObject& host,
                                                                          const CommonItem& neededResource);
    static std::vector<ExtractableResource*>
    SearchClosestMineResource(const std::vector<Ref<ExtractableResource>>& availableResources,
                              const CommonItem& neededResource, const SceneObject& host);
    /// Pickups for which `CanBeTaken` is true.
    static std::vector<PickUpResource*> SearchAllClosestPickableItems(const SceneObject& host,
                                                                      const CommonItem& neededResource);
    /// Whether the seller may take the pickup: a single piece that is ready to be collected. Stockpiles belong to the
    /// player, so what lies on them is left alone.
    static bool CanBeTaken(const PickUpResource& pickup);
};
