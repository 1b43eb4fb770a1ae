#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class CommonItem;
class ExtractableResource;
class PickUpResource;
class SceneObject;

/// Where an item can be had in the world, the place nearest to `host` first.
struct ResourceSearchExtension {
    /// Nodes that stand and can be mined now.
    static std::vector<ExtractableResource*> SearchAllClosestMineResource(const SceneObject& host,
                                                                          const CommonItem& neededResource);
    static std::vector<ExtractableResource*>
    SearchClosestMineResource(const std::vector<Ref<ExtractableResource>>& availableResources,
                              const CommonItem& neededResource, const SceneObject& host);
    /// Pickups that `CanBeTaken`.
    static std::vector<PickUpResource*> SearchAllClosestPickableItems(const SceneObject& host,
                                                                      const CommonItem& neededResource);
    /// Whether the seller may take it. It must be ready to be collected, and a single piece, since he would lose all
    /// but one. What lies on a stockpile belongs to the player.
    static bool CanBeTaken(const PickUpResource& pickup);
};
