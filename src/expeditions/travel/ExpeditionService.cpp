/*
 * Tells whether the player is in an expedition by asking each one whether its scene is active.
 * Questions about the level itself go to the level's service, which `Init` looks up once and which
 * may be absent. `Init` must run first: it drops the empty entries, which the loops below would
 * otherwise dereference.
 */
#include "expeditions/travel/ExpeditionService.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include <algorithm>

DESCRIBE(ExpeditionService) { FIELDS(_expeditions); }

void ExpeditionService::Init()
{
    std::erase_if(_expeditions, [](const auto& expedition) { return !expedition; });
    _expeditionSceneService = DiNodeExternal::TryGet<ExpeditionSceneService>();
}

std::vector<std::string> ExpeditionService::GetExpeditionPaths() const
{
    std::vector<std::string> paths;
    for (const auto& expedition : _expeditions) paths.push_back(expedition->ExpeditionScene().ScenePath());
    return paths;
}

std::vector<LocationType> ExpeditionService::GetExpeditionTypes() const
{
    std::vector<LocationType> types;
    for (const auto& expedition : _expeditions) types.push_back(expedition->GetLocationType());
    return types;
}

bool ExpeditionService::IsExpedition() const
{
    return std::ranges::any_of(_expeditions,
                               [](const auto& expedition) { return expedition->ExpeditionScene().IsActive(); });
}

ExpeditionData* ExpeditionService::ExpeditionData() const
{
    return _expeditionSceneService ? &_expeditionSceneService->Data() : nullptr;
}

bool ExpeditionService::IsExpeditionGoalComplete() const
{
    // Without the level's service the goal counts as not met.
    return _expeditionSceneService && _expeditionSceneService->IsGoalComplete();
}
