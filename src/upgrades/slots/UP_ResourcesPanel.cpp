/*
 * Keeps a list of slot copies in step with a price. `UpdateContent` first makes the number of
 * slots fit, then fills each slot from the price entry with the same index. `Init` has to empty
 * the container before the first slot is filled, so `UpdateContent` calls it too and does not
 * depend on the component being awake.
 */
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/IInventory.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"

DESCRIBE(UP_ResourcesPanel) { FIELDS(_useMinSlotsCount, _minSlotCount, _showHasItems, _content, _slotTemplate); }

void UP_ResourcesPanel::Init()
{
    // The flag guards the slots in use: a second run would destroy them.
    if (std::exchange(_isInit, true)) return;
    _slots.clear();
    _content->DestroyChildrenNow();
}

void UP_ResourcesPanel::SetSlot(UP_ResourceSlot* slotTemplate) { _slotTemplate = slotTemplate; }

void UP_ResourcesPanel::UpdateContent(const IInventory& recipeCollection, const IInventory& hasCollection)
{
    Init();
    const IInventory::Slots& price = recipeCollection.GetSlots();
    // A minimum of 4 and a price of 2 entries give 4 slots, the last two with a default `Content`.
    const int count = std::max(int(price.size()), _useMinSlotsCount ? _minSlotCount : 0);
    while (SlotsCount() > count) RemoveSlot(*_slots.back());
    while (SlotsCount() < count) CreateSlot();

    for (std::size_t i = 0; i < _slots.size(); ++i) {
        UP_ResourceSlot::Content content;
        if (auto* const item = i < price.size() ? dynamic_cast<CommonItem*>(price[i]->element.Get()) : nullptr) {
            const auto held = hasCollection.GetSlot(item);
            content.icon = item->icon();
            content.nameValue = item->displayName();
            content.recipeCount = price[i]->amount;
            content.linkObject = item;
            content.showHasItems = _showHasItems;
            // An item without an inventory slot counts as 0 held, not as unknown.
            content.hasCount = held ? held->amount : 0;
        }
        _slots[i]->Owner().SetActive(true);
        _slots[i]->UpdateSlot(content);
    }
}

UP_ResourceSlot& UP_ResourcesPanel::CreateSlot()
{
    return *_slots.emplace_back(&CopyBelow(*_slotTemplate, _content.Get()));
}

void UP_ResourcesPanel::RemoveSlot(UP_ResourceSlot& slot)
{
    // Leaves the list first, so that `_slots` does not keep a destroyed slot.
    std::erase(_slots, &slot);
    slot.Owner().DestroyNow();
}

void UP_ResourcesPanel::DestroySlots()
{
    while (!_slots.empty()) RemoveSlot(*_slots.back());
}
