#pragma once
#include "engine/object/Component.hpp"

class InventoryElement;

/// Adds up what the nodes of a scene drop, for whoever balances it.
class SceneResourceFinder final : public Component {
public:
    DESCRIBED(SceneResourceFinder);
    struct ResourceSlot {
        Ref<InventoryElement> item;
        int count = 0;                    ///< pickups
        std::vector<Ref<SceneObject>> go; ///< the nodes that drop them
    };

    /// One slot for each item.
    std::vector<ResourceSlot> GetAllResources() const;

private:
    std::vector<Ref<SceneObject>> _onlyFindGO; ///< only the active nodes below these; empty = all of the scene
};
