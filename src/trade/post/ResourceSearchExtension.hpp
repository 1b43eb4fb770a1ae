#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class CommonItem;
class ExtractableResource;
class PickUpResource;
class SceneObject;

/// Where an item can be had in the world, the place nearest to `host` first.
struct ResourceSearchExtension {
    /// Nodes that stand, and that nothing keeps from being mined.
    static std::vector<ExtractableResource*> SearchAllClosestMineResource(const SceneObject& host,
                                                                          const CommonItem& neededResource);
    static std::vector<ExtractableResource*>
    SearchClosestMineResource(const std::vector<Ref<ExtractableResource>>& availableResources,
                              const CommonItem& neededResource, const SceneObject& host);
    /// Pickups that `CanBeTaken`.
    static std::vector<PickUpResource*> SearchAllClosestPickableItems(const SceneObject& host,
                                                                      const CommonItem& neededResource);
    /// Whether it lies ready to be collected, and is a single piece: the seller would lose the others. What lies on a
    /// stockpile the player has had made for himself.
    static bool CanBeTaken(const PickUpResource& pickup);
};
