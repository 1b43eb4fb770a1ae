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
        std::vector<std::string> LockTags; ///< with any of them nothing new is put on
        std::vector<Slot> AddedEquipment;
        DESCRIBED(EquipTypeSlots);
        bool IsLocked() const { return !LockTags.empty(); }
    };

    // Each raises the event of its kind, then `OnEquipmentChanged`.
    Event<const Slot&, bool> OnEquipmentAdded; ///< true when it took the place of something else
    Event<const Slot&> OnEquipmentRemoved;
    Event<> OnEquipmentChanged;

    /// Puts it on, and takes off what is in its place: another item, or the same of no higher tier.
    void WearEquipment(const Slot& slot, bool forceWear = false);
    /// Puts on a copy that is in no inventory. It has no effects.
    void WearEquipment(EquipmentItem& item, int level, bool forceWear = false);
    bool RemoveEquipment(const EquipmentItem& item);
    bool RemoveEquipment(const Slot& slot);

    /// Wears it for a while: `PopEquipment` puts on again what was there before.
    void PushEquipment(const Slot& slot, bool forcePush = false);
    /// Puts on again what was worn at this item's place before a push.
    void PopEquipment(const EquipmentItem& item);
    /// Forgets what was worn there before a push, so that it is not put on again.
    void RemoveFromCache(EquipmentItemType type);
    Slot GetCachedSlot(EquipmentItemType type) const;

    /// A place stays locked until everybody who locked it has taken his tag away again.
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
    std::vector<Slot> _cache; ///< taken off by a push
};
