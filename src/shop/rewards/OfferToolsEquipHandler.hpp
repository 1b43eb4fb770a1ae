#pragma once
#include "shop/rewards/GameplayRewardsService.hpp"

class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;

/// Gives the tools that packs, offers and letters may hold. Each scene has its own handler. The locator's `CreateOrGet`
/// makes it once the player is there.
class OfferToolsEquipHandler final : public Object {
public:
    OfferToolsEquipHandler();

    /// `key`: the name of an item. `count`: the seconds of a ride, or the tier of a plain tool, from 1. False when the
    /// item is no tool; the caller then has to add it to the bag.
    bool TryEquip(const std::string& key, int count, const std::string& source);
    /// Lends the tool of this kind again, for so many seconds.
    void GiveBack(GameplayRewardType type, double seconds);

private:
    void EquipReward(const std::string& key, GameplayRewardType rewardType, const std::string& source,
                     GameplayRewardType rewardTypeToReplace);
    static GameplayRewardsService::GameplayRewardData& UseReward(GameplayRewardType type, double seconds);
    void Equip(const std::string& key, int level);
    std::shared_ptr<EquipmentItemSlot> GetOrAddSlot(EquipmentItem& item);

    Ref<CharacterInventory> _playerInventory;
    Ref<CharacterEquipment> _playerEquipment;
};
