/*
 * Mirrors a stockpile as a list of slots, refreshed on waking and by four of the stockpile's
 * events. `UpdateContent` shows or hides the canvas, creates or refreshes the slot of each stored
 * object, and then drops the slots whose item has run out. `_slots` is the state that the methods
 * share.
 */
#include "spare/resources/UIResourcesCargo.hpp"
#include "engine/canvas/Canvas.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spare/resources/UIResourcesCargoSlot.hpp"

DESCRIBE(UIResourcesCargo)
{
    FIELDS(_resourcesCargo, _canvas, _parentSlots, _slotTemplate);
    OPERATIONS(UpdateContent, RemoveUsed, SetEnable);
}

void UIResourcesCargo::OnWake()
{
    UpdateContent();
    ResourcesCargo& cargo = *_resourcesCargo;
    for (Event<>* event :
         {&cargo.onResourceAdded, &cargo.onElementRemoved, &cargo.onUpdateAmount, &cargo.onSlotsChanges})
        event->Add(this, &UIResourcesCargo::UpdateContent);
}

void UIResourcesCargo::UpdateContent()
{
    SetEnable(_resourcesCargo->FillSlots() > 0);
    for (const ResourceCargoObject* object : _resourcesCargo->ResourcesObjects().Objects()) {
        // Several objects may carry the same item. The first creates the slot, and the others find
        // it and set the same total again, as the count belongs to the item and not to the object.
        const CommonItem& item = *object->Data();
        UIResourcesCargoSlot* const slot = FindSlot(item);
        (slot ? *slot : CreateSlot()).SetData(item, item.icon(), _resourcesCargo->GetItemCount(item));
    }
    RemoveUsed();
}

void UIResourcesCargo::RemoveUsed()
{
    for (const Ref<UIResourcesCargoSlot>& slot : _slots)
        if (_resourcesCargo->GetItemCount(*slot->Item()) < 1) slot->Owner().DestroyNow();
    // Destroyed slots compare equal to null by now. Erasing them after the loop keeps the list
    // unchanged while it is walked.
    std::erase(_slots, nullptr);
}

void UIResourcesCargo::SetEnable(bool enable) { _canvas->Owner().SetActive(enable); }

void UIResourcesCargo::AddFirstSlot(const InventoryElement& item, const Ref<Sprite>& icon)
{
    if (FindSlot(item)) return;
    SetEnable(true);
    CreateSlot().SetData(item, icon, 0);
}

UIResourcesCargoSlot* UIResourcesCargo::FindSlot(const InventoryElement& item) const
{
    // Items are compared by address, not by content.
    for (const Ref<UIResourcesCargoSlot>& slot : _slots)
        if (slot->Item() == &item) return slot.Get();
    return nullptr;
}

UIResourcesCargoSlot& UIResourcesCargo::CreateSlot()
{
    auto& slot = _slotTemplate->Owner().Copy(_parentSlots.Get()).Require<UIResourcesCargoSlot>();
    slot.SetProgressCraft(0);
    _slots.push_back(&slot);
    return slot;
}
