#pragma once
#include "items/inventory/Constraints.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "items/inventory/InventoryCollection.hpp"
#include "items/inventory/InventoryCurrencyValletSync.hpp"

/// What an actor carries: one slot for each item. The player's collection is found through `DiNodeExternal`, by the key
/// "player-inventory-collection".
class CharacterInventoryCollection final : public Object, public IInventory, public IInventoryBroadcast {
public:
    Constraints constraints;
    Ref<SceneObject> InventorySceneObject; ///< the actor's object, which is passed to the slots

    explicit CharacterInventoryCollection(int capacity, Ref<SceneObject> inventorySceneObject = {});
    /// Shares the slots of `collection`, and has no room for further ones.
    explicit CharacterInventoryCollection(const InventoryCollection& collection);
    InventoryCollection ToCollection() const; ///< a list that shares the slots of this inventory
    void SetMaxItems(int count) { _maxItems = count; }
    /// Keeps an item that is money in step with the player's wallet.
    InventoryCurrencyValletSync& SetSyncCurrency(Ref<InventoryElement> element, ICurrencyVallet& wallet,
                                                 MoneyType moneyType, SyncType syncType);

    // ---- Room
    /// Whether the item can be added now. If so, any amount fits, even beyond `maxItems`.
    bool CanAddElement(Ref<InventoryElement> element) const;
    int capacity() const { return _capacity; } ///< how many slots there can be
    int maxItems() const { return _maxItems; } ///< limit for the sum of all amounts
    bool HasFreeSlot() const { return GetSlotsCount() < _capacity; }
    int GetFreeSlotsCount() const { return _capacity - GetSlotsCount(); }
    bool HasSlot(Ref<InventoryElement> element) const { return GetSlot(element) != nullptr; }
    bool HasSlotOrFreeSlot(Ref<InventoryElement> element) const { return HasSlot(element) || HasFreeSlot(); }
    bool IsFulled() const { return GetSlotsItemsCount() >= _maxItems; }
    int GetSlotsItemsCount() const; ///< sum of all amounts
    int GetSlotsCount() const { return int(_list.size()); }

    // ---- Changes
    /// False, with a warning, when there is no room.
    bool Add(Ref<InventoryElement> element, int amount, const std::string& source = "") override;
    /// Like `Add`, but also adds the item when there is no room.
    void AddAnyway(Ref<InventoryElement> element, int amount, const std::string& source = "");
    bool AddNewSlot(Ref<InventoryElement> element, int amount, const std::string& source = "");
    /// If the item has no slot yet, `itemObject` becomes its slot. Otherwise its amount is added to the slot that the
    /// item has.
    bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "") override;
    void AddAnyway(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "") override;
    /// Sets the amount of an item that has a slot. With 0 or less, the slot is removed.
    void SetAmount(Ref<InventoryElement> element, int value, const std::string& source = "");
    /// Takes what there is, even if that is less than `amount`: ask `Has` before. False if the item has no slot.
    bool Remove(Ref<InventoryElement> element, int amount, const std::string& source = "") override;
    void Remove(const InventoryCollection& collection);
    /// Listeners are told before the slot is removed.
    bool RemoveSlot(Ref<InventoryElement> element, const std::string& source = "");
    void RemoveSlot(int id); ///< raises no event
    void RemoveAllByName(std::string_view uniqueKey, const std::string& source = "");
    void Clear(); ///< raises only `OnChanged`

    // ---- Questions
    bool Has(Ref<InventoryElement> element, int count) const override;
    int GetAmount(Ref<InventoryElement> element) const; ///< 0 if the item has no slot
    int GetCount(Ref<InventoryElement> element) const;  ///< -1 if the item has no slot
    /// 1 for a piece of equipment that the actor has, else 0.
    int CountAsEquipment(Ref<InventoryElement> element) const;

    bool Has(const InventoryCollection& collection) const;
    /// How many of the listed items the actor has in the listed amount.
    int HasCount(const InventoryCollection& collection) const;
    /// The first listed item of which the actor has too little; none if he has enough of all.
    std::shared_ptr<InventorySlot> TryGetFirstDeficitResource(const InventoryCollection& collection) const;
    /// Whether the actor has enough of at least one item in the list. Without `useSlotCount`, one piece is enough. With
    /// `useSlotCount`, he needs `percentSlotCount` percent of the amount in the list, but at least `minClamp` and at
    /// most `maxClamp`.
    bool HasAnyResource(const InventoryCollection& collection, bool useSlotCount = false, float percentSlotCount = 100,
                        int minClamp = 1, int maxClamp = std::numeric_limits<int>::max()) const;

    const Slots& GetSlots() const override { return _list; }
    using IInventory::GetSlot;
    const std::shared_ptr<InventorySlot>& GetSlot(int i) const { return _list.at(i); }
    std::shared_ptr<InventorySlot> GetSlot(std::string_view uniqueKey) const;
    /// The first slot of the item whose class is exactly `T`.
    template <class T> std::shared_ptr<T> GetSlot(std::string_view uniqueKey) const
    {
        return std::static_pointer_cast<T>(FindSlot(
            [&](const InventorySlot& slot) { return slot.element->name == uniqueKey && typeid(slot) == typeid(T); }));
    }

private:
    void AppendSlot(std::shared_ptr<InventorySlot> slot, const std::string& source);
    void TakeOut(const std::shared_ptr<InventorySlot>& slot);
    void TrackChange(const std::shared_ptr<InventorySlot>& slot, int oldAmount, int newAmount,
                     const std::string& place);

    Slots _list;
    int _capacity;
    int _maxItems = 1000000;
    std::vector<std::shared_ptr<InventoryCurrencyValletSync>> _syncs;
};
