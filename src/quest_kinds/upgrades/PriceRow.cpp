/*
 * Fills one requirement row from a price callback and the player's bag. Until `Follow()` has found
 * a bag, `Refresh()` does nothing.
 */
#include "quest_kinds/upgrades/PriceRow.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/conditions/Condition.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

std::shared_ptr<IRequirement> PriceRow::Follow(const Condition& condition, Price price)
{
    _inventory = PlayerRoot::FindPart<CharacterInventory>();
    if (!_inventory) return nullptr;
    // `_price` is empty only before the first successful call, so following again replaces the
    // price without subscribing twice.
    if (!_price) _inventory->Collection().OnChanged.Add(&condition, [this] { Refresh(); });
    _price = std::move(price);
    Refresh();
    if (condition.IsDone()) _requirement->SetPreComplete();
    return _requirement;
}

void PriceRow::Refresh() const
{
    if (_inventory) _requirement->CountMissing(_price(), _inventory->Collection());
}

void PriceRow::OnPaid(bool needsMore) const
{
    if (!needsMore) return _requirement->SetPreComplete();
    Refresh();
    _requirement->NeedToUpdate();
}

InventoryCollection PriceRow::GetPrice(const UpgradePanel& panel, bool looksAhead)
{
    if (!panel.IsInit()) return {};
    // With `CurrentLevel()` at 2 and an upgrade in progress, looking ahead asks for the price at
    // 3; otherwise it is 2.
    return panel.GetRecipeLevelCollection(panel.CurrentLevel() + (looksAhead && panel.IsProcessUpdate() ? 1 : 0));
}
