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
        std::vector<std::string> LockTags; ///< while there are any, nothing new can be put on
        std::vector<Slot> AddedEquipment;
        DESCRIBED(EquipTypeSlots);
        bool IsLocked() const { return !LockTags.empty(); }
    };

    // Each change raises one of the first two events, then `OnEquipmentChanged`.
    Event<const Slot&, bool> OnEquipmentAdded; ///< true when it took the place of something else
    Event<const Slot&> OnEquipmentRemoved;
    Event<> OnEquipmentChanged;

    /// Takes off what the actor wears of the same type, then puts the item on. If he wears the same item in a higher
    /// tier, that stays on, too.
    void WearEquipment(const Slot& slot, bool forceWear = false);
    /// Puts on a copy that is in no inventory. It has no effects.
    void WearEquipment(EquipmentItem& item, int level, bool forceWear = false);
    bool RemoveEquipment(const EquipmentItem& item);
    bool RemoveEquipment(const Slot& slot);

    /// Puts an item on for a while. `PopEquipment` brings back what the actor wore before.
    void PushEquipment(const Slot& slot, bool forcePush = false);
    /// Puts on again what was worn at this item's place before a push.
    void PopEquipment(const EquipmentItem& item);
    /// Forgets what was worn at this place before a push, so that it does not come back.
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
