#pragma once
#include "shop/packs/gold/GoldPackConfig.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Knows which gold packs are on offer, which of them run, and to which a purchase belongs. The locator knows it.
class GoldPacksController final : public Component {
public:
    DESCRIBED(GoldPacksController);
    static constexpr int order = -100;

    GoldPackConfig* GetActualPack(GameplayRewardType type) const; ///< none when no pack of that tool is on offer
    /// Whether the player holds its tool.
    static bool IsActivated(const GoldPackConfig& config);
    bool HasAnyActivatedPack() const;
    static GameplayRewardsService::GameplayRewardData& GetRewardData(const GoldPackConfig& config);

    // From the press of a button until the store's answer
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
