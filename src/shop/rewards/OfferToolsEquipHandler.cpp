/*
 * Turns the key of a bought or given item into VIP time, a lent tool or a plain tool tier.
 * `TryEquip` picks the branch. Lent tools and the monowheel go through `UseReward`, which writes
 * to the shared reward record, while plain tools and the monowheel go through `Equip`, which works
 * with tiers. Each tool ends up worn from a slot that `GetOrAddSlot` finds or makes, so a tool
 * that is already held is not added twice.
 */
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include "engine/data/Assets.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "player/PlayerRoot.hpp"
#include "shop/rewards/RewardEquipmentItemLifetime.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include <algorithm>
#include <map>

OfferToolsEquipHandler::OfferToolsEquipHandler()
{
    // Both parts are looked up once and later used without a null check, so the player has to
    // exist when the handler is built.
    _playerInventory = PlayerRoot::FindPart<CharacterInventory>();
    _playerEquipment = PlayerRoot::FindPart<CharacterEquipment>();
}

bool OfferToolsEquipHandler::TryEquip(const std::string& key, int count, const std::string& source)
{
    static const std::map<std::string, int> vipHours = {
        {"VIP1hour", 1},     {"VIP5hour", 5},       {"VIP1day", 24},      {"VIP3day", 3 * 24},
        {"VIP7day", 7 * 24}, {"VIP14day", 14 * 24}, {"VIP30day", 30 * 24}};
    // Comes before the check of `count`, because VIP keys carry their length in the table:
    // "VIP3day" gives 72 hours, which is 259200 seconds, whatever `count` says.
    if (const auto vip = vipHours.find(key); vip != vipHours.end()) {
        IAPHandler::EnableVIP(true, vip->second * 3600, true);
        return true;
    }
    if (count <= 0) return false;

    using enum GameplayRewardType;
    // These partial matches ignore case, whereas the comparisons with `key` further down need the
    // exact spelling.
    const auto has = [name = StringUtilities::ToLower(key)](std::string_view part) {
        return name.find(part) != std::string::npos;
    };
    if (has("superpickaxe") && has("days")) {
        EquipReward(key, SuperPickaxeIap, source, SuperPickaxe);
    } else if (has("superhoover") && has("days")) {
        EquipReward(key, SuperHooverIap, source, SuperHoover);
    } else if (key == "Monowheel") {
        UseReward(Monowheel, count);
        Equip(key, 0);
    } else if (key == "Pickaxe" || key == "Hoover" || key == "Flamethrower") {
        // `count` is a tier from 1 and slots count from 0, so a "Pickaxe" with `count` 3 gets
        // level 2.
        Equip(key, count - 1);
    } else {
        return false;
    }
    return true;
}

/// The bought tool takes over the time that is left of the one that a video has given.
void OfferToolsEquipHandler::EquipReward(const std::string& key, GameplayRewardType rewardType,
                                         const std::string& source, GameplayRewardType rewardTypeToReplace)
{
    const auto* const item = dynamic_cast<CommonItem*>(RootDatabase::Get<InventoryRoot>()->FindElement(key));
    EquipmentItem *tool = nullptr, *replaced = nullptr;
    if (!item || !item->TryFindVariable("Tool", tool) || !tool) return;
    CountValue* seconds = nullptr;
    // The record comes back by reference, so that the time of the replaced tool can be added to it
    // below.
    auto& data = UseReward(rewardType, item->TryFindVariable("TimeInSec", seconds) ? seconds->Value() : 0);

    if (item->TryFindVariable("ReplaceRvItem", replaced) && replaced) {
        // `std::exchange` empties the old record in the same step, so the time cannot count for
        // both tools: 600 seconds left there become 600 more here and 0 there.
        data.AbilityTime += std::exchange(GameplayRewardsService::SharedDataOf(rewardTypeToReplace).AbilityTime, 0);
        _playerEquipment->RemoveEquipment(*replaced);
        if (_playerInventory->Collection().HasSlot(replaced)) _playerInventory->Collection().Remove(replaced, 1);
    }
    // Has to follow the addition above, as the tracked time includes what was taken over. The
    // timer is named after the replaced reward, not the bought one.
    VipCustomTimerService::TrackAdditionalTimer(
        source + "_" + StringUtilities::ToLower(TextOfKey(rewardTypeToReplace)) + "_timer", data.AbilityTime);
    _playerEquipment->WearEquipment(GetOrAddSlot(*tool), true);
}

// A tool does not state its reward type directly, so the effects it would have at tier 0 are
// created and searched for the one that lends it.
static bool IsToolOf(const EquipmentItem& item, GameplayRewardType type)
{
    const GameplayEffects effects = item.CreateCollectEffects(0);
    return std::ranges::any_of(effects, [type](const auto& effect) {
        const auto* const lifetime = dynamic_cast<const RewardEquipmentItemLifetime*>(effect.get());
        return lifetime && lifetime->RewardType() == type;
    });
}

// Relies on one tool for each reward type: the loop goes on after a match, and a second match
// would add `seconds` again.
void OfferToolsEquipHandler::GiveBack(GameplayRewardType type, double seconds)
{
    for (EquipmentItem* const tool : Assets::FindAll<EquipmentItem>()) {
        if (!IsToolOf(*tool, type)) continue;
        UseReward(type, seconds);
        _playerEquipment->WearEquipment(GetOrAddSlot(*tool), true);
    }
}

GameplayRewardsService::GameplayRewardData& OfferToolsEquipHandler::UseReward(GameplayRewardType type, double seconds)
{
    auto& data = GameplayRewardsService::SharedDataOf(type);
    data.Use(seconds);
    return data;
}

void OfferToolsEquipHandler::Equip(const std::string& key, int level)
{
    auto* const tool = dynamic_cast<EquipmentItem*>(RootDatabase::Get<InventoryRoot>()->FindElement(key));
    if (!tool) return;
    const auto held = _playerInventory->Collection().GetSlot<EquipmentItemSlot>(Ref<InventoryElement>(tool));
    // Never lowers a tier. For the monowheel, asked for at level 0, a slot that is already held
    // stays as it is and just the time in the record grows.
    if (held && held->TierLevel() >= level) return;
    const auto slot = GetOrAddSlot(*tool);
    slot->SetLevel(level);
    _playerEquipment->WearEquipment(slot, false);
}

std::shared_ptr<EquipmentItemSlot> OfferToolsEquipHandler::GetOrAddSlot(EquipmentItem& item)
{
    CharacterInventoryCollection& inventory = _playerInventory->Collection();
    if (const auto held = inventory.GetSlot<EquipmentItemSlot>(Ref<InventoryElement>(&item))) return held;
    const auto slot = MakeOwned<EquipmentItemSlot>(&item);
    inventory.AddAnyway(slot);
    return slot;
}
