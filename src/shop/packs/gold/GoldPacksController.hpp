#pragma once
#include "shop/packs/gold/GoldPackConfig.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Knows which gold packs are on offer, which are in use, and which one the player is buying. Found through
/// `DiNodeExternal`.
class GoldPacksController final : public Component {
public:
    DESCRIBED(GoldPacksController);
    static constexpr int order = -100;

    GoldPackConfig* GetActualPack(GameplayRewardType type) const; ///< none when no pack of that tool is on offer
    /// Whether the player has the pack's tool.
    static bool IsActivated(const GoldPackConfig& config);
    bool HasAnyActivatedPack() const;
    static GameplayRewardsService::GameplayRewardData& GetRewardData(const GoldPackConfig& config);

    // Purchases under way: their packs are remembered until the store answers
    void SavePackForPurchase(const PackConfig& config) { _saveData.Add(*_sequenceConfig, config); }
    void RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config);
    PackConfig* GetConfigByPurchaseId(const std::string& purchaseId) const;

protected:
    void OnWake() override;

private:
    std::vector<GoldPackConfig*> GetOffers() const;
    void Save();

    Ref<GoldPackSequenceConfig> _sequenceConfig;
    PendingPurchases _saveData;
};
