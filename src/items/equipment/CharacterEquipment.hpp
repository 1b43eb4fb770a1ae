#pragma once
#include "engine/object/Component.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"

/// What an actor wears.
class CharacterEquipment final : public Component {
public:
    DESCRIBED(CharacterEquipment);
    static constexpr int order = -5;
    using Slot = std::shared_ptr<EquipmentItemSlot>;
    /// What is worn at one place of the body.
    struct EquipTypeSlots {
        EquipmentItemType Type = EquipmentItemType::Head;
        std::vector<std::string> LockTags; ///< while there are any, nothing new can be put on here
        std::vector<Slot> AddedEquipment;
        DESCRIBED(EquipTypeSlots);
        bool IsLocked() const { return !LockTags.empty(); }
    };

    // Each change raises one of the first two events, then `OnEquipmentChanged`.
    Event<const Slot&, bool> OnEquipmentAdded; ///< passes the item, and whether it replaces another
    Event<const Slot&> OnEquipmentRemoved;
    Event<> OnEquipmentChanged;

    /// Takes off what the actor wears at the same place of the body, then puts the item on. Only a higher tier of the
    /// same item stays on beside it.
    void WearEquipment(const Slot& slot, bool forceWear = false);
    /// Puts on an item that is not in the actor's inventory. Its effects do not act on him.
    void WearEquipment(EquipmentItem& item, int level, bool forceWear = false);
    bool RemoveEquipment(const EquipmentItem& item);
    bool RemoveEquipment(const Slot& slot);

    /// Puts an item on for a while. `PopEquipment` brings back what the actor wore before.
    void PushEquipment(const Slot& slot, bool forcePush = false);
    /// Takes off what is worn at this item's place of the body, and puts on again what `PushEquipment` took off there.
    void PopEquipment(const EquipmentItem& item);
    /// Forgets what `PushEquipment` took off at this place, so that `PopEquipment` does not put it on again.
    void RemoveFromCache(EquipmentItemType type);
    Slot GetCachedSlot(EquipmentItemType type) const;

    /// Locks or unlocks a place of the body for one `lockTag`. The place is free once no tag locks it any more.
    void SetSlotLock(EquipmentItemType type, bool state, const std::string& lockTag);
    bool IsSlotLocked(EquipmentItemType type) const;

    std::vector<Slot> AllSlots() const;
    bool HasSlot(const EquipmentItem& item) const { return GetSlot(item) != nullptr; }
    bool HasSlot(const std::function<bool(const EquipmentItem&)>& fits) const;
    Slot GetSlot(const EquipmentItem& item) const;
    Slot GetSlot(EquipmentItemType type) const;
    const EquipTypeSlots* GetTypeSlot(EquipmentItemType type) const;

private:
    EquipTypeSlots& GetOrAddTypeSlot(EquipmentItemType type);
    template <class Match> Slot FindSlot(const Match& match) const;

    std::vector<EquipTypeSlots> _equipSlots;
    std::vector<Slot> _cache; ///< what `PushEquipment` has taken off
};
