#pragma once
#include "engine/object/SceneObject.hpp"

class InventoryElement;

/// Adds up what the nodes of a scene drop, to help balance the game.
class SceneResourceFinder {
public:
    struct ResourceSlot {
        Ref<InventoryElement> item;
        int count = 0;                    ///< pickups
        std::vector<Ref<SceneObject>> go; ///< the nodes that drop the item
    };

    /// Returns one slot for each item, with the number of pickups that all nodes below these objects drop. Nodes that
    /// are switched off count, too.
    static std::vector<ResourceSlot> GetAllResources(const std::vector<const SceneObject*>& onlyFindGO);
};
