/*
 * Gathers the prices that a quest step may follow and picks one entry out of them. One helper
 * lists the panels of the building and the bench, both for the check for a panel without a price
 * and for the lookup itself. The lookup reads its sources in turn into a single result, so a later
 * source replaces an earlier one.
 */
#include "quest_kinds/player/FollowedPrice.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(FollowedPrice)
{
    FIELDS(_syncItem, _itemId, _upgradeRecipe, _recipesCount, _useLevel, _recipeLvl, _recipeLvlOffset, _useBuildingKey,
           _keyReferenceBuilding, building, _upgradeBenchEquipment);
}

std::vector<UpgradePanel*> FollowedPrice::FindPanels() const
{
    const IUpgradePanelHolder* const place = _useBuildingKey ? _keyReferenceBuilding.Reference() : building.Get();
    const IUpgradePanelHolder* const bench = _upgradeBenchEquipment.Get();
    std::vector<UpgradePanel*> panels;
    // The order counts: `FindEntry` keeps the last match, so the bench wins over the building.
    for (const IUpgradePanelHolder* holder : {place, bench})
        if (holder && holder->upgradePanel()) panels.push_back(holder->upgradePanel().Get());
    return panels;
}

UpgradePanel* FollowedPrice::FindUnboundPanel() const
{
    const std::vector<UpgradePanel*> panels = FindPanels();
    const auto unbound = std::ranges::find_if(panels, [](const UpgradePanel* panel) { return !panel->IsInit(); });
    return unbound == panels.end() ? nullptr : *unbound;
}

std::shared_ptr<ISerializedInventoryItem> FollowedPrice::FindEntry(InventoryElement* wanted) const
{
    std::shared_ptr<InventoryElementSerialized> found;
    const auto read = [&](const InventoryCollection& price, int times) {
        if (_syncItem && (_itemId < 0 || _itemId >= price.GetSlotsCount())) return;
        const auto entry = _syncItem ? price.GetSlots()[_itemId] : price.GetSlot(wanted);
        // A source without the item, or with a total of 0, leaves an earlier find in place.
        if (!entry || entry->amount * times == 0) return;
        found = MakeOwned<InventoryElementSerialized>();
        found->element = entry->element;
        // With 3 in the recipe and a `_recipesCount` of 2, the entry asks for 6.
        found->amount = entry->amount * times;
    };
    const int level = _useLevel && !_syncItem ? _recipeLvl + _recipeLvlOffset : 0;
    if (_upgradeRecipe) read(_upgradeRecipe->GetCollection(level), _recipesCount);
    for (const UpgradePanel* panel : FindPanels()) read(panel->GetRecipeCollection(), 1);
    return found;
}
