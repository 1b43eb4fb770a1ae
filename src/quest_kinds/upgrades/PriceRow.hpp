#pragma once
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

class CharacterInventory;
class Condition;
class UpgradePanel;

/// A condition's row below the quest panel: the price of a level, less what the player carries.
class PriceRow {
public:
    using Price = std::function<InventoryCollection()>;

    /// Asks for the price anew whenever his bag changes, as long as the condition lives. It is ticked off
    /// when that is met already. None without a player.
    std::shared_ptr<IRequirement> Follow(const Condition& condition, Price price);
    void Refresh() const;
    /// To be called when a level has been paid. The row is ticked off, unless the step needs more.
    void OnPaid(bool needsMore) const;

    /// Empty before the panel is bound. With `looksAhead`, the price of the next level while one is under way.
    static InventoryCollection GetPrice(const UpgradePanel& panel, bool looksAhead = false);

private:
    std::shared_ptr<QuestResourcesRequirment> _requirement = MakeOwned<QuestResourcesRequirment>();
    Price _price;
    Ref<const CharacterInventory> _inventory; ///< his; a bag that has ended may still change
};
