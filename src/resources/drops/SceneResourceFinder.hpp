#pragma once
#include "engine/object/SceneObject.hpp"

class InventoryElement;

/// Adds up what the nodes of a scene drop, for whoever balances it.
class SceneResourceFinder {
public:
    struct ResourceSlot {
        Ref<InventoryElement> item;
        int count = 0;                    ///< pickups
        std::vector<Ref<SceneObject>> go; ///< the nodes that drop them
    };

    /// One slot for each item, over all nodes below these objects, also those that are switched off.
    static std::vector<ResourceSlot> GetAllResources(const std::vector<const SceneObject*>& onlyFindGO);
};
