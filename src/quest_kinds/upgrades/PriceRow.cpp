#include "quest_kinds/upgrades/PriceRow.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/conditions/Condition.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

std::shared_ptr<IRequirement> PriceRow::Follow(const Condition& condition, Price price)
{
    const auto* const inventory = PlayerRoot::FindPart<CharacterInventory>();
    if (!inventory) return nullptr;
    if (!_price) inventory->Collection().OnChanged.Add(&condition, [this] { Refresh(); });
    _price = std::move(price);
    Refresh();
    if (condition.IsDone()) _requirement->SetPreComplete();
    return _requirement;
}

void PriceRow::Refresh() const
{
    const CharacterInventory* const inventory = _price ? PlayerRoot::FindPart<CharacterInventory>() : nullptr;
    if (inventory) _requirement->CountMissing(_price(), inventory->Collection());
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
    return panel.GetRecipeLevelCollection(panel.CurrentLevel() + (looksAhead && panel.IsProcessUpdate() ? 1 : 0));
}
