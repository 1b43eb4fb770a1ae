#pragma once
#include "kernel/services/IService.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"

/// Knows to which craft pack a purchase belongs, from the press of its button until the store's answer. The locator
/// knows it.
class CraftPackService final : public IService, public IServiceInit {
public:
    DESCRIBED(CraftPackService);

    void Init() override;
    void SavePackForPurchase(const std::string& purchaseType, const PackConfig* config);
    void RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config);
    PackConfig* GetConfigByPurchaseId(const std::string& purchaseId) const;

private:
    void Save() const;

    Ref<CraftPackSequenceConfig> _sequenceConfig;
    PendingPurchases _saveData;
};
