#pragma once
#include "shop/rewards/GameplayRewardsService.hpp"

class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;

/// Gives the player the tools that packs, offers and letters may hold. Got from `DiNodeExternal::CreateOrGet`, once the
/// scene has a player.
class OfferToolsEquipHandler final : public Object {
public:
    OfferToolsEquipHandler();

    /// `key`: the name of an item. `count`: for the monowheel, the seconds for which it is lent; for a plain tool, its
    /// tier, from 1; golden tools ignore it. False when the item is no tool: the caller must then add it to the bag.
    bool TryEquip(const std::string& key, int count, const std::string& source);
    /// Gives the tool of this kind to the player again, for `seconds`.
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
