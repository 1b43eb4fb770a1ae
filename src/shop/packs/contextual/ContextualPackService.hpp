#pragma once
#include "kernel/services/IService.hpp"
#include "shop/packs/contextual/ContextualPackConfig.hpp"
#include <map>

class ContextualPackObjectView;

/// Puts into the world the packs that the next quest calls for, and takes away for a while those that were bought often
/// enough. The locator knows it.
class ContextualPackService final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(ContextualPackService);

    struct PackSaveData {
        int PurchaseCounts = 0;      ///< since the last cooldown
        float SavedCooldownTime = 0; ///< seconds
        std::string TimeStamp;       ///< when that began; empty = none
        DESCRIBED(PackSaveData);

        float RemainingCooldown() const;
        void StartCooldown(float seconds);
    };
    struct SaveData : PendingPurchases {
        std::vector<PackSaveData> PacksDataList; ///< by kind
        DESCRIBED(SaveData);
    };

    void Init() override;
    /// Who leaves after some of the allowed purchases starts the cooldown, too.
    void OnDisable() override;
    void UpdateSpawnedObjects();
    bool IsInCooldown(ContextualPackType type) const;

    // From the press of a button until the store's answer
    void SavePackForPurchase(const PackConfig& config);
    void RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config);
    PackConfig* GetConfigByPurchaseId(const std::string& purchaseId) const;
    /// Counts a purchase.
    void BuyPack(const ContextualPackConfig& config);

private:
    using Objects = std::vector<Ref<ContextualPackObjectView>>;
    Objects Place(ContextualPackConfig& pack, const SceneObject& pattern);
    void UpdateAfter(float seconds);
    void Save() const;

    Ref<ContextualPackSequenceConfig> _sequenceConfig;
    Ref<ContextualPackTemplatesList> _templatesList;

    SaveData _saveData;
    std::map<int, Objects> _activePacks; ///< by their entry in the sequence
    Ref<SceneObject> _root;              ///< none while there are no such packs
};
