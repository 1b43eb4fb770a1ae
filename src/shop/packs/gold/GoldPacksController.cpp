/*
 * Works out which gold packs are on offer and which are in use, and keeps the packs of purchases
 * under way in the save. Offers are drawn afresh from `_sequenceConfig` at each question, by the
 * player's current quest, and use is read from what `Shopper` holds, so neither can go stale here.
 * `_saveData` is loaded on waking and written whenever the save service raises its callback.
 */
#include "shop/packs/gold/GoldPacksController.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/Shopper.hpp"
#include <algorithm>

DESCRIBE(GoldPacksController) { FIELDS(_sequenceConfig); }

static constexpr std::string_view goldPacksKey = "gold_packs_data";

void GoldPacksController::OnWake()
{
    SaveService::GetExternalSaveData(goldPacksKey, _saveData);
    SaveServicePrefs::onSaveCallback.Add(this, &GoldPacksController::Save);
}

void GoldPacksController::Save() { SaveService::SetExternalSaveData(goldPacksKey, _saveData); }

// ---- Offers

std::vector<GoldPackConfig*> GoldPacksController::GetOffers() const
{
    std::vector<GoldPackConfig*> offers;
    for (const auto& entry : _sequenceConfig->SequenceDatas())
        if (entry.Config && entry.Enabled && entry.IsInRange(Shopper::QuestId())) offers.push_back(entry.Config.Get());
    return offers;
}

GoldPackConfig* GoldPacksController::GetActualPack(GameplayRewardType type) const
{
    // If several offers have this type, the first in the order of the sequence wins.
    for (GoldPackConfig* pack : GetOffers())
        if (pack->RewardType() == type) return pack;
    return nullptr;
}

bool GoldPacksController::IsActivated(const GoldPackConfig& config)
{
    // The first tool among the items decides alone, and a pack without a tool never counts as in
    // use.
    for (const auto& entry : config.GetItems())
        if (EquipmentItem* const tool = GoldPackConfig::FindTool(entry)) return Shopper::Holds(*tool) > 0;
    return false;
}

bool GoldPacksController::HasAnyActivatedPack() const
{
    // Looks at current offers only: a tool whose pack has gone out of range is not counted, even
    // if the player holds it.
    return std::ranges::any_of(GetOffers(), [](const GoldPackConfig* pack) { return IsActivated(*pack); });
}

GameplayRewardsService::GameplayRewardData& GoldPacksController::GetRewardData(const GoldPackConfig& config)
{
    return GameplayRewardsService::SharedDataOf(config.RewardType());
}

// ---- Purchases

void GoldPacksController::RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config)
{
    _saveData.Remove(*_sequenceConfig, purchaseId, config);
}

PackConfig* GoldPacksController::GetConfigByPurchaseId(const std::string& purchaseId) const
{
    return _saveData.Find(*_sequenceConfig, purchaseId);
}
