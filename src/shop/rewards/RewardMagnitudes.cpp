/*
 * Works out magnitudes that depend on more than the item's own tier: one on how often the
 * monowheel was used, the other on what else the player holds. Both expect an `EquipmentItem` as
 * owner and give 0 for anything else.
 */
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "items/skills/MagnitudeModificator.hpp"
#include "shop/Shopper.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// The first ride lasts another time than the later ones.
class Monowheel_EffectDuration final : public MagnitudeModificator {
public:
    DESCRIBED(Monowheel_EffectDuration);

    float Calculate(int level, const Object* owner) const override
    {
        const auto* const item = dynamic_cast<const EquipmentItem*>(owner);
        if (!item) return 0;
        using enum VariableMagnitude;
        // A `UseCount` of 0 picks the first duration, and 1 or more picks the later one.
        const bool isFirst = GameplayRewardsService::SharedDataOf(GameplayRewardType::Monowheel).UseCount < 1;
        return item->GetMagnitude(level, isFirst ? GameplayReward_EffectDurationFirst : GameplayReward_EffectDuration,
                                  false);
    }
};
DESCRIBE(Monowheel_EffectDuration) {}

/// Takes the number from another piece of the player's equipment: the first one that has it, at its tier. Without one
/// it is 0.
class CopyMagnitudeValueFromEquipmentInInventory final : public MagnitudeModificator {
public:
    DESCRIBED(CopyMagnitudeValueFromEquipmentInInventory);

    float Calculate(int, const Object* owner) const override
    {
        const Ref inventory = Shopper::Inventory();
        const auto* const item = dynamic_cast<const EquipmentItem*>(owner);
        if (!inventory || !item) return 0;
        for (const auto& slot : inventory->GetSlots()) {
            const auto* const held = dynamic_cast<const EquipmentItemSlot*>(slot.get());
            // The owner itself is skipped, as the number has to come from another item. The order
            // of the slots decides when several items list it.
            if (held && held->Data() && held->Data() != item && Lists(*held))
                return held->Data()->GetMagnitude(held->TierLevel(), variableMagnitude(), false);
        }
        return 0;
    }

private:
    bool Lists(const EquipmentItemSlot& held) const
    {
        // A number listed at a lower tier counts too. At tier 2 of 5 the tiers 0 to 2 are
        // searched; the second bound keeps a tier beyond the list from reading past its end.
        for (int tier = 0; tier <= held.TierLevel() && tier < held.Data()->TiersCount(); ++tier)
            if (held.Data()->GetEquipmentTierData(tier)._levelMagntiude.TryFind(variableMagnitude())) return true;
        return false;
    }
};
DESCRIBE(CopyMagnitudeValueFromEquipmentInInventory) {}
