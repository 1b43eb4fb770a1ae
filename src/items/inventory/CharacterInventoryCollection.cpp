/*
 * Keeps an actor's items as a list of slots and tells listeners about changes. The Add overloads
 * test for room and hand over to AddAnyway, which changes an existing slot through SetAmount or
 * puts in a new one through AppendSlot. An amount set to 0 or below leads to TakeOut, and
 * TrackChange raises OnChanged before OnSlotChanged. Listeners run in the middle of these steps
 * and may change the collection, so the methods hold their slot by shared pointer meanwhile.
 */
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/platform/Log.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/Amount.hpp"
#include <cmath>
#include <numeric>

CharacterInventoryCollection::CharacterInventoryCollection(int capacity, Ref<SceneObject> inventorySceneObject)
    : InventorySceneObject(std::move(inventorySceneObject)), _capacity(capacity)
{}

CharacterInventoryCollection::CharacterInventoryCollection(const InventoryCollection& collection)
    : CharacterInventoryCollection(collection.GetSlotsCount())
{
    // The capacity equals the number of slots, so each finds room. The slots are shared with the
    // source, so a later SetAmount here shows there, too.
    for (const auto& slot : collection.GetSlots()) Add(slot);
}

InventoryCollection CharacterInventoryCollection::ToCollection() const
{
    InventoryCollection collection;
    for (const auto& slot : _list) collection.Add(slot);
    return collection;
}

InventoryCurrencyValletSync& CharacterInventoryCollection::SetSyncCurrency(Ref<InventoryElement> element,
                                                                           ICurrencyVallet& wallet, MoneyType moneyType,
                                                                           SyncType syncType)
{
    // Held by pointer, so the reference stays good when _syncs grows: CharacterInventory still
    // uses the first sync after adding a second.
    return *_syncs.emplace_back(MakeOwned<InventoryCurrencyValletSync>(*this, wallet, element, moneyType, syncType));
}

bool CharacterInventoryCollection::CanAddElement(Ref<InventoryElement> element) const
{
    // An item that is carried already needs no free slot, but IsFulled and the constraints apply
    // to it all the same.
    return element && HasSlotOrFreeSlot(element) && !IsFulled() && constraints.CanAddElement(*this, *element);
}

int CharacterInventoryCollection::GetSlotsItemsCount() const
{
    return std::accumulate(_list.begin(), _list.end(), 0,
                           [](int total, const auto& slot) { return Amount::Add(total, slot->amount); });
}

bool CharacterInventoryCollection::Add(Ref<InventoryElement> element, int amount, const std::string& source)
{
    if (!element) return false;
    if (!CanAddElement(element)) {
        Log::Warning("PlayerInventory.Add() dont add element " + element->name + ". Inventory is full.", element.Get());
        return false;
    }
    // The amount was no part of the check, so once that has passed, all of it goes in.
    AddAnyway(element, amount, source);
    return true;
}

void CharacterInventoryCollection::AddAnyway(Ref<InventoryElement> element, int amount, const std::string& source)
{
    if (const auto slot = GetSlot(element))
        SetAmount(element, Amount::Add(slot->amount, amount), source);
    else
        AppendSlot(MakeOwned<InventorySlot>(element, amount), source);
}

bool CharacterInventoryCollection::AddNewSlot(Ref<InventoryElement> element, int amount, const std::string& source)
{
    if (!HasFreeSlot()) return false;
    AppendSlot(MakeOwned<InventorySlot>(element, amount), source);
    return true;
}

bool CharacterInventoryCollection::Add(std::shared_ptr<InventorySlot> itemObject, const std::string& source)
{
    // Asks for a slot only; IsFulled and the constraints play no part here.
    if (!HasSlotOrFreeSlot(itemObject->element)) return false;
    AddAnyway(std::move(itemObject), source);
    return true;
}

void CharacterInventoryCollection::AddAnyway(std::shared_ptr<InventorySlot> itemObject, const std::string& source)
{
    // If the element is there already, only the amount is taken over and the passed slot is
    // dropped, along with a tier it may have.
    if (const auto slot = GetSlot(itemObject->element))
        SetAmount(slot->element, Amount::Add(slot->amount, itemObject->amount), source);
    else
        AppendSlot(std::move(itemObject), source);
}

void CharacterInventoryCollection::AppendSlot(std::shared_ptr<InventorySlot> slot, const std::string& source)
{
    // No save could hold a bag with such a slot.
    if (!slot->element) return Log::Error("An item is missing that he should get, source: " + source);
    _list.push_back(slot);
    // Listeners can find the slot by now, but its OnAddSlot has yet to run, so effects that it
    // starts come after them.
    TrackChange(slot, 0, slot->amount, source);
    slot->OnAddSlot(InventorySceneObject.Get());
}

void CharacterInventoryCollection::SetAmount(Ref<InventoryElement> element, int value, const std::string& source)
{
    const auto slot = GetSlot(element);
    if (!slot) return;
    // Taking 5 from 3 arrives here as -2: the slot leaves the list, and listeners get 3 and -2, a
    // delta of -5. The local pointer keeps the slot alive for them.
    const int oldAmount = std::exchange(slot->amount, value);
    if (value <= 0) TakeOut(slot);
    TrackChange(slot, oldAmount, value, source);
}

bool CharacterInventoryCollection::Remove(Ref<InventoryElement> element, int amount, const std::string& source)
{
    const auto slot = GetSlot(element);
    if (slot) SetAmount(element, Amount::Subtract(slot->amount, amount), source);
    // True means that there was a slot, not that it held enough; callers who care must ask Has
    // first.
    return slot != nullptr;
}

void CharacterInventoryCollection::Remove(const InventoryCollection& collection)
{
    for (const auto& slot : Slots(collection.GetSlots())) Remove(slot->element, slot->amount);
}

bool CharacterInventoryCollection::RemoveSlot(Ref<InventoryElement> element, const std::string& source)
{
    const auto slot = GetSlot(element);
    if (!slot) return false;
    // Reported before the slot leaves, unlike in SetAmount: listeners still find it in the list
    // with its old amount.
    TrackChange(slot, slot->amount, 0, source);
    TakeOut(slot);
    return true;
}

// The pointer is copied because erasing would otherwise move or destroy the very list entry that
// TakeOut refers to. An id out of range throws.
void CharacterInventoryCollection::RemoveSlot(int id) { TakeOut(std::shared_ptr(_list.at(id))); }

void CharacterInventoryCollection::RemoveAllByName(std::string_view uniqueKey, const std::string& source)
{
    if (const auto slot = GetSlot(uniqueKey)) SetAmount(slot->element, 0, source);
}

void CharacterInventoryCollection::Clear()
{
    _list.clear();
    OnChanged();
}

void CharacterInventoryCollection::TakeOut(const std::shared_ptr<InventorySlot>& slot)
{
    if (std::erase(_list, slot) == 0) return; // a listener has taken it out already
    slot->OnRemoveSlot(InventorySceneObject.Get());
}

void CharacterInventoryCollection::TrackChange(const std::shared_ptr<InventorySlot>& slot, int oldAmount, int newAmount,
                                               const std::string& place)
{
    const auto type = newAmount > oldAmount ? Items::ChangeType::Add : Items::ChangeType::Remove;
    OnChanged();
    OnSlotChanged({slot, slot->element, type, place, oldAmount, newAmount});
}

bool CharacterInventoryCollection::Has(Ref<InventoryElement> element, int count) const
{
    const auto slot = GetSlot(element);
    // Even a count of 0 needs a slot, so the answer is false for an item that he lacks.
    return slot && slot->amount >= count;
}

int CharacterInventoryCollection::GetAmount(Ref<InventoryElement> element) const
{
    const auto slot = GetSlot(element);
    return slot ? slot->amount : 0;
}

int CharacterInventoryCollection::GetCount(Ref<InventoryElement> element) const
{
    // -1 marks a missing slot, which GetAmount reports as 0.
    return HasSlot(element) ? GetAmount(element) : -1;
}

int CharacterInventoryCollection::CountAsEquipment(Ref<InventoryElement> element) const
{
    return dynamic_cast<EquipmentItem*>(element.Get()) && Has(element, 1) ? 1 : 0;
}

bool CharacterInventoryCollection::Has(const InventoryCollection& collection) const
{
    // An empty collection lacks nothing, so the answer for it is true.
    return !TryGetFirstDeficitResource(collection);
}

int CharacterInventoryCollection::HasCount(const InventoryCollection& collection) const
{
    return int(std::count_if(collection.GetSlots().begin(), collection.GetSlots().end(),
                             [this](const auto& slot) { return Has(slot->element, slot->amount); }));
}

std::shared_ptr<InventorySlot>
CharacterInventoryCollection::TryGetFirstDeficitResource(const InventoryCollection& collection) const
{
    // The slot comes from the passed collection, so its amount is the amount wanted, not the one
    // missing.
    return collection.FindSlot([this](const InventorySlot& slot) { return !Has(slot.element, slot.amount); });
}

bool CharacterInventoryCollection::HasAnyResource(const InventoryCollection& collection, bool useSlotCount,
                                                  float percentSlotCount, int minClamp, int maxClamp) const
{
    const auto getNeeded = [&](int amount) {
        if (!useSlotCount) return 1;
        // 7 pieces at 50 percent need 3, since 3.5 is rounded down. At 100 the amount skips the
        // float, which cannot hold every large int exactly.
        if (percentSlotCount != 100) amount = int(std::floor(float(amount) / 100 * percentSlotCount));
        // minClamp must not exceed maxClamp, or the behavior of std::clamp is undefined.
        return std::clamp(amount < 0 ? 1 : amount, minClamp, maxClamp);
    };
    return collection.FindSlot([&](const InventorySlot& slot) { return Has(slot.element, getNeeded(slot.amount)); }) !=
           nullptr;
}

std::shared_ptr<InventorySlot> CharacterInventoryCollection::GetSlot(std::string_view uniqueKey) const
{
    // AppendSlot refuses slots without an element, so the element is not tested here.
    return FindSlot([&](const InventorySlot& slot) { return slot.element->name == uniqueKey; });
}
