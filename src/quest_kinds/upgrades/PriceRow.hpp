#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CharacterInventory;
class Condition;
class UpgradePanel;

/// A condition's row below the quest panel. It shows how much of a level's price the player still lacks.
class PriceRow {
public:
    using Price = std::function<InventoryCollection()>;

    /// Returns the row, or none if there is no player. The row is ticked off if the condition is met already. It calls
    /// `price` whenever the player's bag changes, until the condition ends.
    std::shared_ptr<IRequirement> Follow(const Condition& condition, Price price);
    void Refresh() const;
    /// To be called when a level has been paid. `needsMore`: true = the row shows the next price; false = the row is
    /// ticked off.
    void OnPaid(bool needsMore) const;

    /// The price of the panel's next level; empty before the panel knows its levels. `looksAhead`: a level that is paid
    /// but not finished counts as reached.
    static InventoryCollection GetPrice(const UpgradePanel& panel, bool looksAhead = false);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement = MakeOwned<QuestResourcesRequirment>();
    Price _price;
    /// The player's bag; none once it has ended.
    Ref<const CharacterInventory> _inventory;
};
