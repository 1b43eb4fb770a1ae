/*
 * Keeps the worn slots and the lock tags in one entry per equipment type. Changes to what is worn
 * go through `WearEquipment` and `RemoveEquipment`, which run the item's hooks, update the entry
 * and then raise the events, so listeners find the lists up to date. `PushEquipment` and
 * `PopEquipment` build on these two and use `_cache` to remember what was taken off. Hooks may
 * call back into this class, so the order of steps within a change matters.
 */
#include "items/equipment/CharacterEquipment.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(CharacterEquipment::EquipTypeSlots) { FIELDS(Type, LockTags); }
DESCRIBE(CharacterEquipment) { FIELDS(_equipSlots); }

// ---- Putting on and taking off

void CharacterEquipment::WearEquipment(const Slot& slot, bool forceWear)
{
    if (!slot) return Log::Error("EquipSlot = null!", this);
    const Ref item = slot->Data();
    if (!item) return Log::Error("Попытка надеть эквипмент с null данными", this);
    // Tested before anything is taken off, so a refusal leaves the actor as he was.
    if (IsSlotLocked(item->Type()) && !forceWear) return Log::Warning("Слот заблокирован для надевания", this);

    // For the same item the tiers decide: tier 1 gives way to a new tier 2, but a worn tier 2
    // stays when tier 1 is put on. An equal tier gives way too. A different item gives way if it
    // has the same type.
    const auto isInTheWay = [&](const EquipmentItemSlot& worn) {
        return worn.Data() == item ? worn.TierLevel() <= slot->TierLevel() : worn.Data()->Type() == item->Type();
    };
    const bool replaces = RemoveEquipment(FindSlot(isInTheWay));
    // As the other one ended, its effect may have put something else on.
    if (replaces) RemoveEquipment(FindSlot(isInTheWay));

    slot->OnWear();
    item->Activate(Owner());
    // Looked up only after the two hooks: if one of them adds an entry for another type,
    // `_equipSlots` may move its contents, and an earlier reference would dangle.
    auto& worn = GetOrAddTypeSlot(item->Type()).AddedEquipment;
    if (std::find(worn.begin(), worn.end(), slot) == worn.end()) worn.push_back(slot);
    OnEquipmentAdded(slot, replaces);
    OnEquipmentChanged();
}

void CharacterEquipment::WearEquipment(EquipmentItem& item, int level, bool forceWear)
{
    const auto slot = MakeOwned<EquipmentItemSlot>(&item);
    // Set before the slot is worn, since wearing compares tiers.
    slot->SetLevel(level);
    WearEquipment(slot, forceWear);
}

bool CharacterEquipment::RemoveEquipment(const EquipmentItem& item)
{
    // If two tiers of this item are worn, one call takes off the first one found.
    const Slot worn = GetSlot(item);
    return worn && RemoveEquipment(worn);
}

bool CharacterEquipment::RemoveEquipment(const Slot& slot)
{
    // A copy of the pointer, so the slot lives on after it is erased from the list and the events
    // can still pass it. A null slot or one that is not worn matches nothing: the result is false
    // and no event is raised.
    const Slot worn = FindSlot([&](const EquipmentItemSlot& other) { return &other == slot.get(); });
    if (!worn) return false;
    worn->Data()->Deactivate(Owner());
    std::erase(GetOrAddTypeSlot(worn->Data()->Type()).AddedEquipment, worn);
    worn->OnUnwear(); // last, for an effect that ends may put something else on
    OnEquipmentRemoved(worn);
    OnEquipmentChanged();
    return true;
}

// ---- For a while

void CharacterEquipment::PushEquipment(const Slot& slot, bool forcePush)
{
    if (!slot || !slot->Data()) return WearEquipment(slot); // this logs what is wrong
    const EquipmentItemType type = slot->Data()->Type();
    const Slot current = GetSlot(type);
    if (current == slot) return;
    // `WearEquipment` tests the lock as well, but by then the current item would be off and the
    // place would stay bare.
    if (IsSlotLocked(type) && !forcePush) return Log::Warning("Слот заблокирован для надевания", this);
    if (current) {
        RemoveEquipment(current);
        // Pushes can stack: with A worn, pushing B and then C leaves A, B in the cache.
        // `GetCachedSlot` returns the first, so one pop brings back A, and B is forgotten.
        if (std::ranges::count(_cache, current) == 0) _cache.push_back(current);
    }
    WearEquipment(slot, forcePush);
}

void CharacterEquipment::PopEquipment(const EquipmentItem& item)
{
    // Both are read before the next line clears the cache for this type.
    const Slot cached = GetCachedSlot(item.Type()), current = GetSlot(item.Type());
    RemoveFromCache(item.Type());
    // What was taken off is already worn again, so it stays on.
    if (cached && cached == current) return;
    if (current) RemoveEquipment(current);
    if (cached) WearEquipment(cached);
}

void CharacterEquipment::RemoveFromCache(EquipmentItemType type)
{
    std::erase_if(_cache, [type](const Slot& slot) { return slot->Data()->Type() == type; });
}

CharacterEquipment::Slot CharacterEquipment::GetCachedSlot(EquipmentItemType type) const
{
    const auto found =
        std::find_if(_cache.begin(), _cache.end(), [type](const Slot& slot) { return slot->Data()->Type() == type; });
    return found == _cache.end() ? nullptr : *found;
}

// ---- Locks

void CharacterEquipment::SetSlotLock(EquipmentItemType type, bool state, const std::string& lockTag)
{
    std::vector<std::string>& tags = GetOrAddTypeSlot(type).LockTags;
    // Erasing first keeps a tag listed once: after two locks with the same tag, one unlock removes
    // it. Locks under two different tags need both unlocked.
    std::erase(tags, lockTag);
    if (state) tags.push_back(lockTag);
}

bool CharacterEquipment::IsSlotLocked(EquipmentItemType type) const
{
    const EquipTypeSlots* const slots = GetTypeSlot(type);
    return slots && slots->IsLocked();
}

// ---- Questions

std::vector<CharacterEquipment::Slot> CharacterEquipment::AllSlots() const
{
    // A copy, so a caller may put things on or take them off while going through it.
    std::vector<Slot> all;
    for (const EquipTypeSlots& slots : _equipSlots)
        all.insert(all.end(), slots.AddedEquipment.begin(), slots.AddedEquipment.end());
    return all;
}

template <class Match> CharacterEquipment::Slot CharacterEquipment::FindSlot(const Match& match) const
{
    for (const EquipTypeSlots& slots : _equipSlots)
        for (const Slot& slot : slots.AddedEquipment)
            if (match(*slot)) return slot;
    return nullptr;
}

bool CharacterEquipment::HasSlot(const std::function<bool(const EquipmentItem&)>& fits) const
{
    return std::ranges::any_of(AllSlots(), [&fits](const Slot& slot) { return slot->Data() && fits(*slot->Data()); });
}

CharacterEquipment::Slot CharacterEquipment::GetSlot(const EquipmentItem& item) const
{
    return FindSlot([&](const EquipmentItemSlot& worn) { return worn.Data() == &item; });
}

CharacterEquipment::Slot CharacterEquipment::GetSlot(EquipmentItemType type) const
{
    const EquipTypeSlots* const slots = GetTypeSlot(type);
    // The one put on first. With tier 2 worn and tier 1 added beside it, this is tier 2.
    return slots && !slots->AddedEquipment.empty() ? slots->AddedEquipment.front() : nullptr;
}

const CharacterEquipment::EquipTypeSlots* CharacterEquipment::GetTypeSlot(EquipmentItemType type) const
{
    const auto found = std::find_if(_equipSlots.begin(), _equipSlots.end(),
                                    [type](const EquipTypeSlots& slots) { return slots.Type == type; });
    return found == _equipSlots.end() ? nullptr : &*found;
}

// Creates the entry at first use, so a type can be locked before anything of it was worn. Adding
// one may invalidate pointers that `GetTypeSlot` gave out earlier.
CharacterEquipment::EquipTypeSlots& CharacterEquipment::GetOrAddTypeSlot(EquipmentItemType type)
{
    for (EquipTypeSlots& slots : _equipSlots)
        if (slots.Type == type) return slots;
    EquipTypeSlots& added = _equipSlots.emplace_back();
    added.Type = type;
    return added;
}
