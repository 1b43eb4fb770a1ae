#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"

class ExpeditionData;
class ExpeditionSceneService;

/// Knows all expeditions, and in which of them the player is now.
class ExpeditionService final : public IService, public IServiceInit {
public:
    DESCRIBED(ExpeditionService);

    void Init() override;

    const std::vector<Ref<::ExpeditionData>>& Expeditions() const { return _expeditions; }
    // In the order of `Expeditions`
    std::vector<std::string> GetExpeditionPaths() const;
    std::vector<LocationType> GetExpeditionTypes() const;

    bool IsExpedition() const;
    ::ExpeditionData* ExpeditionData() const; ///< none at home and on the map
    bool IsExpeditionGoalComplete() const;

private:
    std::vector<Ref<::ExpeditionData>> _expeditions;

    Ref<ExpeditionSceneService> _expeditionSceneService;
};
