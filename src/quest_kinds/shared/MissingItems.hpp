#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CommonItem;

/// A condition's row below the quest panel: items that the player needs, less those that he carries.
class MissingItems {
public:
    /// Makes the row, which follows the player's inventory from then on. None without a player.
    std::shared_ptr<IRequirement> Follow(InventoryCollection required);
    /// Does the same for a single item. Also none when there is no item or the count is below 1.
    std::shared_ptr<IRequirement> Follow(CommonItem* item, int count);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement;
};
