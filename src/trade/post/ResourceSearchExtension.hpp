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
    /// Whether the seller may take the pickup. It must be ready to be collected, and must not lie on a stockpile, since
    /// that belongs to the player. It must be a single piece, since he takes only one and the rest would be lost.
    static bool CanBeTaken(const PickUpResource& pickup);
};
