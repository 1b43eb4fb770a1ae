/*
 * Locks the equipment slot for the type of the item that the effect comes from, and unlocks it
 * when the effect ends. The item is read from `source`. With any other kind of source, an error is
 * logged and nothing is locked.
 */
#include "engine/platform/Log.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"

/// Lets nothing else be put on where its item is worn.
class SetEquipmentSlotLockedToWear final : public GameplayEffect {
public:
    DESCRIBED(SetEquipmentSlotLockedToWear);

    void Activate(GameplayAttributes& attrs) override
    {
        if (!GetItem())
            return Log::Error("Эффект SetEquipmentSlotLockedToWear можно применить только на EquipmentItem");
        SetLock(attrs, true);
    }

    void Deactivate(GameplayAttributes& attrs) override
    {
        // Mirrors the check in `Activate`, so no unlocking is tried where no lock was set.
        if (GetItem()) SetLock(attrs, false);
    }

private:
    const EquipmentItem* GetItem() const { return dynamic_cast<const EquipmentItem*>(source.Get()); }

    void SetLock(const GameplayAttributes& attrs, bool state) const
    {
        // `GetItem()` needs no check here, as both callers have made it. An actor without
        // equipment is passed over.
        if (auto* const equipment = attrs.GetComponent<CharacterEquipment>())
            equipment->SetSlotLock(GetItem()->Type(), state, "");
    }
};

DESCRIBE(SetEquipmentSlotLockedToWear) {}
