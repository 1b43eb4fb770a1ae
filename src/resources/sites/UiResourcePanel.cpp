/*
 * Fills a board with copies of a slot template, one for each item, and makes it pulse while
 * resources are short. ContentUpdate first brings the number of slots in line with the items, then
 * fills them by index. Outline and pulse depend on the state alone, and switching the board off or
 * on resets them.
 */
#include "resources/sites/UiResourcePanel.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/InventoryCollection.hpp"

DESCRIBE(UiResourcePanel)
{
    FIELDS(_useMinSlotsCount, _minSlotCount, _content, _slotTemplate, _outline);
    OPERATIONS(Content_SetActive, SlotsClear, SetState, ResetAnimations);
}

void UiResourcePanel::OnEnabled()
{
    Owner().SetLocalScale(_startScale);
    SetState(State::Default);
}

void UiResourcePanel::OnDisabled()
{
    // Leaving the pulse starts a tween back to full size, which ResetAnimations kills again at
    // once. The scale may thus stop halfway, until OnEnabled restores it.
    SetState(State::None);
    ResetAnimations();
}

// ---- Slots

void UiResourcePanel::ContentUpdate(const InventoryCollection& requiredResources)
{
    InventoryCollection items = requiredResources.Clone();
    if (items.GetSlotsCount() > 1) items.RemoveEmptySlots();
    const int filled = items.GetSlotsCount();
    // With 2 items and a minimum of 4, slots 0 and 1 are filled and slots 2 and 3 are set empty
    // below.
    SetSlotsCount(_useMinSlotsCount ? std::max(filled, _minSlotCount) : filled);

    for (int i = 0; i < filled; ++i) {
        const InventorySlot& item = items.GetSlot(i);
        GetSlot(i).SetDefaultState();
        // The cast throws std::bad_cast for an element that is not a CommonItem.
        GetSlot(i).ContentUpdate(dynamic_cast<const CommonItem&>(*item.element), item.amount);
    }
    for (int i = filled; i < GetSlotsCount(); ++i) GetSlot(i).SetEmptyState();
}

void UiResourcePanel::SetSlotsCount(int count)
{
    while (GetSlotsCount() > count) RemoveSlot(*_slots.back());
    while (GetSlotsCount() < count) CreateSlot();
    for (const Ref<UiResourcePanel_Slot>& slot : _slots) slot->SetActive(true);
}

UiResourcePanel_Slot& UiResourcePanel::CreateSlot()
{
    return *_slots.emplace_back(_slotTemplate->Owner().Copy(_content.Get()).GetComponent<UiResourcePanel_Slot>());
}

void UiResourcePanel::RemoveSlot(UiResourcePanel_Slot& slot)
{
    std::erase(_slots, &slot);
    slot.Owner().DestroyNow();
}

// ---- States

void UiResourcePanel::SetState(State state)
{
    const bool wasPulsing = std::exchange(_state, state) == State::NotEnoughResources;
    const bool isPulsing = state == State::NotEnoughResources;
    // Setting the same state again does not restart the pulse.
    if (isPulsing != wasPulsing) SetPulsing(isPulsing);
}

void UiResourcePanel::SetPulsing(bool isPulsing)
{
    constexpr float smallest = 0.85f, pulseTime = 0.7f, calmTime = 0.3f;
    _outline->SetEnabled(isPulsing);
    // Pulse and calming tween both drive the scale of this object, so the old one must end first.
    Tween::KillAllOf(Owner());
    if (isPulsing)
        Tween::Scale(Owner(), _startScale * smallest, pulseTime).Ease(Linear).BackAndForth();
    else
        Tween::Scale(Owner(), _startScale, calmTime);
}

void UiResourcePanel::ResetAnimations()
{
    Tween::KillAllOf(Owner());
    for (const Ref<UiResourcePanel_Slot>& slot : _slots) slot->TextBounceColor_Reset();
}
