#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CharacterInventory;
class Condition;
class UpgradePanel;

/// A condition's row below the quest panel: the price of a level, less what the player carries.
class PriceRow {
public:
    using Price = std::function<InventoryCollection()>;

    /// Calls `price` again whenever the player's bag changes, as long as the condition lives. The row is ticked off if
    /// the condition is met already. None without a player.
    std::shared_ptr<IRequirement> Follow(const Condition& condition, Price price);
    void Refresh() const;
    /// To be called when a level has been paid. The row is ticked off, unless the step waits for further levels.
    void OnPaid(bool needsMore) const;

    /// The price of the panel's current level; empty before the panel is bound. With `looksAhead`, while a level-up is
    /// under way, the price of the level after it.
    static InventoryCollection GetPrice(const UpgradePanel& panel, bool looksAhead = false);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement = MakeOwned<QuestResourcesRequirment>();
    Price _price;
    /// The player's; may be gone already when the bag reports its last change.
    Ref<const CharacterInventory> _inventory;
};
