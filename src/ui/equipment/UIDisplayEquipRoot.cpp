/*
 * Keeps a row of slots in step with the player's equipment. On waking it follows either the worn
 * tools or the inventory, first subscribing to changes and then adding what is there already. Both
 * ways end in `CreateOrUpdate`, which adds a missing slot, remembers the player's copy and
 * refreshes the level, or in `HideSlot`. `_slots` is the shared state: a slot is found there by
 * its item, and stays there when hidden so that it can be used again.
 */
#include "ui/equipment/UIDisplayEquipRoot.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/equipment/UIDisplayEquipSlot.hpp"
#include <algorithm>

DESCRIBE(UIDisplayEquipRoot)
{
    FIELDS(_displayEquiped, _updateOnEquipmentChange, _typesToDisplay, _slotsParent, _equipSlotTemplate);
}

void UIDisplayEquipRoot::OnWake()
{
    auto* const equipment = DiNodeExternal::TryGet<CharacterEquipment>();
    if (!equipment) return; // a scene without the player

    _displayEquiped ? FollowWorn(*equipment) : FollowOwned(*equipment);
    LocalizationConfig::onLanguageChange.Add(this, &UIDisplayEquipRoot::RefreshAll);
}

void UIDisplayEquipRoot::FollowWorn(CharacterEquipment& equipment)
{
    equipment.OnEquipmentAdded.Add(this, [this](const Owned& copy, bool) { CreateOrUpdate(copy); });
    equipment.OnEquipmentRemoved.Add(this, &UIDisplayEquipRoot::HideSlot);
    for (const Owned& copy : equipment.AllSlots()) CreateOrUpdate(copy);
}

void UIDisplayEquipRoot::FollowOwned(CharacterEquipment& equipment)
{
    const Ref inventory = DiNodeExternal::Get<CharacterInventoryCollection>("player-inventory-collection");
    inventory->OnSlotChanged.Add(this, &UIDisplayEquipRoot::OnInventoryChanged);
    // Putting a tool on only updates a slot that exists and never adds one; events with
    // `hasReplaced` are passed over.
    if (_updateOnEquipmentChange)
        equipment.OnEquipmentAdded.Add(this, [this](const Owned& copy, bool hasReplaced) {
            if (!hasReplaced && FindEntry(copy->Data())) CreateOrUpdate(copy);
        });

    for (const auto& slot : inventory->GetSlots())
        if (const Owned copy = std::dynamic_pointer_cast<EquipmentItemSlot>(slot)) CreateOrUpdate(copy);
}

void UIDisplayEquipRoot::OnInventoryChanged(const ChangeArgs& change)
{
    // The cast gives null for things that are not equipment, and these are ignored. Any change
    // other than `Add` hides the slot.
    if (const Owned copy = std::dynamic_pointer_cast<EquipmentItemSlot>(change.slot))
        change.type == Items::ChangeType::Add ? CreateOrUpdate(copy) : HideSlot(copy);
}

// ---- Slots

void UIDisplayEquipRoot::CreateOrUpdate(const Owned& copy)
{
    const Ref item = copy->Data();
    if (!item || (!_typesToDisplay.empty() && !std::ranges::count(_typesToDisplay, item->Type()))) return;
    if (!FindEntry(item)) AddSlot(*copy);

    // A tool that was lost and is found again is another copy.
    Entry& entry = *FindEntry(item);
    // Subscribes only if the slot held a different copy until now. Otherwise each update of the
    // same copy would add one more handler.
    if (std::exchange(entry.copy, copy.get()) != copy.get())
        copy->OnLevelUp.Add(this, [this, &copy = *copy](int) { Refresh(copy); });
    // `Show` does nothing on a locked slot, but the level is still brought up to date.
    entry.display->Show();
    Refresh(*copy);
}

void UIDisplayEquipRoot::AddSlot(const EquipmentItemSlot& copy)
{
    const int place = FindPlace(*copy.Data());
    const auto* const own = copy.TryFindTemplate<UIDisplayEquipSlot>();
    SceneObject& object = (own ? *own : *_equipSlotTemplate).Owner().Copy(&*_slotsParent);
    object.SetSiblingIndex(place);

    auto& display = object.Require<UIDisplayEquipSlot>();
    display.EquipmentItem = copy.Data();
    _slots.push_back({&display, {}});
}

// Finds the first child with a lower order, so the row runs from high to low and a new tool goes
// behind its equals. With 30, 20 and 10 in the row, a new 20 gets index 2, before the 10. If no
// child is lower, the index is the number of children, which is the end.
int UIDisplayEquipRoot::FindPlace(const EquipmentItem& item) const
{
    const auto orderOf = [](const EquipmentItem& shown) {
        return shown.GetMagnitude(0, VariableMagnitude::DisplayEquipSlotOrder);
    };
    const auto comesLater = [&, order = orderOf(item)](const std::unique_ptr<SceneObject>& child) {
        const auto* const display = child->GetComponent<UIDisplayEquipSlot>();
        return display && display->EquipmentItem && orderOf(*display->EquipmentItem) < order;
    };
    const auto& children = _slotsParent->GetChildren();
    return int(std::ranges::find_if(children, comesLater) - children.begin());
}

void UIDisplayEquipRoot::HideSlot(const Owned& copy)
{
    if (const Entry* entry = FindEntry(copy->Data())) entry->display->Hide();
}

void UIDisplayEquipRoot::SetSlotState(const EquipmentItem& item, bool state, bool instant, bool lockSlot)
{
    const Entry* const entry = FindEntry(&item);
    if (!entry) return;

    UIDisplayEquipSlot& display = *entry->display;
    display.LockShow = false; // that of an earlier call
    if (instant)
        display.SetActive(state);
    else
        state ? display.Show() : display.Hide();
    // Set last, or the `Show` above would be refused. A slot hidden with a lock stays hidden when
    // `CreateOrUpdate` calls `Show`.
    display.LockShow = lockSlot;
}

/// Brings up to date the tool's own slot, and the first one that borrows its level.
void UIDisplayEquipRoot::Refresh(const EquipmentItemSlot& copy)
{
    // Needs a slot for the item; `CreateOrUpdate` adds it before it comes here.
    FindEntry(copy.Data())->display->UpdateInfo(*copy.Data(), copy.TierLevel());
    for (const Entry& entry : _slots)
        if (entry.display->OverrideLevelInfo() == copy.Data())
            return entry.display->UpdateInfo(*entry.display->EquipmentItem, copy.TierLevel());
}

void UIDisplayEquipRoot::RefreshAll()
{
    for (const Entry& entry : _slots)
        if (entry.copy) Refresh(*entry.copy);
}

// The pointer leads into `_slots`, so it is good only until `AddSlot` makes that vector grow.
UIDisplayEquipRoot::Entry* UIDisplayEquipRoot::FindEntry(const Ref<const EquipmentItem>& item)
{
    const auto found =
        std::ranges::find_if(_slots, [item](const Entry& entry) { return entry.display->EquipmentItem == item; });
    return found == _slots.end() ? nullptr : &*found;
}
