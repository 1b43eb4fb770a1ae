#pragma once
#include "engine/object/Routine.hpp"
#include "kernel/services/IService.hpp"
#include "shop/packs/contextual/ContextualPackConfig.hpp"
#include <map>

class ContextualPackObjectView;

/// Shows in the world those packs that are on offer at the current quest. A pack that was bought often enough goes away
/// for a while. Found through `DiNodeExternal`.
class ContextualPackService final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(ContextualPackService);

    struct PackSaveData {
        int PurchaseCounts = 0;      ///< starts again at 0 once it has reached `MaxPurchasesCount`
        float SavedCooldownTime = 0; ///< seconds that the cooldown lasts
        std::string TimeStamp;       ///< when the cooldown began; empty = no cooldown
        DESCRIBED(PackSaveData);

        /// Seconds. The cooldown begins anew if the clock was ahead as it began, and is right again.
        float RemainingCooldown();
        void StartCooldown(float seconds);
    };
    struct SaveData : PendingPurchases {
        std::vector<PackSaveData> PacksDataList; ///< one entry for each `ContextualPackType`
        DESCRIBED(SaveData);
    };

    void Init() override;
    /// Called when the player leaves the scene. Each kind of pack that he has bought then goes away for a while, even
    /// after a single purchase.
    void OnDisable() override;
    void UpdateSpawnedObjects();
    bool IsInCooldown(ContextualPackType type);

    // Purchases under way: their packs are remembered until the store answers
    void SavePackForPurchase(const PackConfig& config);
    void RemovePurchasedPack(const std::string& purchaseId, const PackConfig& config);
    PackConfig* GetConfigByPurchaseId(const std::string& purchaseId) const;
    /// Counts a purchase.
    void BuyPack(const ContextualPackConfig& config);

private:
    using Objects = std::vector<Ref<ContextualPackObjectView>>;
    Objects Place(ContextualPackConfig& pack, const SceneObject& pattern);
    void PlanNextUpdate();
    Routine UpdateAfter(float seconds);
    void Save() const;

    Ref<ContextualPackSequenceConfig> _sequenceConfig;
    Ref<ContextualPackTemplatesList> _templatesList;

    SaveData _saveData;
    std::map<int, Objects> _activePacks; ///< the key is the pack's index in `_sequenceConfig`
    RoutineId _nextUpdate = 0;
    Ref<SceneObject> _root; ///< parent of all packs; none if such packs are switched off
};
