#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CommonItem;

/// A condition's row below the quest panel. It shows how many items the player still lacks.
class MissingItems {
public:
    /// Returns the row, which keeps itself up to date with the player's inventory. Returns none if there is no player.
    std::shared_ptr<IRequirement> Follow(InventoryCollection required);
    /// Does the same for a single item. Also returns none if `item` is null or `count` is below 1.
    std::shared_ptr<IRequirement> Follow(CommonItem* item, int count);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement;
};
