/*
 * Wears an item on entering and removes it on leaving. The places share one list through the
 * engine, in which each place holds at most one entry, guarded by `_hasCountedHim`.
 */
#include "obstacles/switches/WearEquipmentTrigger.hpp"
#include "engine/Engine.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

DESCRIBE(WearEquipmentTrigger)
{
    FIELDS(_wearIfPlayerHasItem, _item);
    OPERATIONS(WearEquipment, UnwearEquipment);
}

void WearEquipmentTrigger::WearEquipment()
{
    // Counted before the checks below, so the list stays balanced even if nothing is worn. A
    // repeated call adds no entry but tries again to wear the item.
    if (!std::exchange(_hasCountedHim, true)) Engine::Get().Shared<Entered>().items.push_back(_item);
    auto* const item = dynamic_cast<EquipmentItem*>(_item.Get());
    const Ref player = DiNodeExternal::Get<PlayerRoot>();
    if (!item || !player) return;
    if (!_wearIfPlayerHasItem || player->Require<CharacterInventory>().Collection().Has(item, 1))
        player->Require<CharacterEquipment>().WearEquipment(*item, 0);
}

void WearEquipmentTrigger::UnwearEquipment()
{
    if (!std::exchange(_hasCountedHim, false)) return;
    auto& items = Engine::Get().Shared<Entered>().items;
    items.erase(std::ranges::find(items, _item));
    // With two overlapping places the item is listed twice; leaving one still finds 1 here and
    // keeps it on.
    if (std::ranges::count(items, _item) > 0) return;
    const auto* const item = dynamic_cast<EquipmentItem*>(_item.Get());
    const auto* const player = DiNodeExternal::TryGet<PlayerRoot>();
    if (item && player) player->Require<CharacterEquipment>().RemoveEquipment(*item);
}
