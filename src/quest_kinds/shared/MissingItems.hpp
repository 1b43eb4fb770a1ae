#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CommonItem;

/// A condition's row below the quest panel: items that the player needs, less those that he carries.
class MissingItems {
public:
    /// Follows his inventory from the first call on. None without a player.
    std::shared_ptr<IRequirement> Follow(InventoryCollection required);
    /// Follows a single item. None, too, when there is no item or the count is below 1.
    std::shared_ptr<IRequirement> Follow(CommonItem* item, int count);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement;
};
