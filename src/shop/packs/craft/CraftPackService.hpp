#pragma once
#include "kernel/services/IService.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"

/// Remembers which craft pack the player is buying, from the press of the button until the store answers. Found through
/// `DiNodeExternal`.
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
