#pragma once
#include "shop/rewards/GameplayRewardsService.hpp"

class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;

/// Gives the player the tools and the VIP time that packs, offers and letters may hold. Got from
/// `DiNodeExternal::CreateOrGet`, once the scene has a player.
class OfferToolsEquipHandler final : public Object {
public:
    OfferToolsEquipHandler();

    /// Returns false when the item `key` is neither: then the caller has to add it to the bag. `count`: the tier of a
    /// plain tool, from 1, or the seconds for which the monowheel is lent. VIP time does not ask for it.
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
