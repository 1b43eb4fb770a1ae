#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CharacterInventory;
class Condition;
class UpgradePanel;

/// A condition's row below the quest panel. It shows how much of a level's price the player still lacks.
class PriceRow {
public:
    using Price = std::function<InventoryCollection()>;

    /// Returns the row. As long as the condition exists, the row calls `price` again whenever the player's bag changes.
    /// If the condition is met already, the row is ticked off. Returns none if there is no player.
    std::shared_ptr<IRequirement> Follow(const Condition& condition, Price price);
    void Refresh() const;
    /// To be called when a level has been paid. If the step waits for further levels (`needsMore`), the row shows the
    /// next price. Otherwise it is ticked off.
    void OnPaid(bool needsMore) const;

    /// The price of the panel's current level; empty before the panel is bound. `looksAhead`: while the panel is still
    /// working on a level, returns the price of the level after that.
    static InventoryCollection GetPrice(const UpgradePanel& panel, bool looksAhead = false);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement = MakeOwned<QuestResourcesRequirment>();
    Price _price;
    /// The player's bag. It may have ended before its last `OnChanged` arrives here.
    Ref<const CharacterInventory> _inventory;
};
