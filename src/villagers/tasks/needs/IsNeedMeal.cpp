/*
 * Passes on what `IsStarve` says of the agent's `StarveData` at each check; no threshold is kept
 * here.
 */
#include "engine/behaviour/Task.hpp"
#include "save/data/DataContainer.hpp"
#include "villagers/needs/NeedMeters.hpp"

/// Asks whether he is hungry.
class IsNeedMeal final : public ConditionTask<DataContainer> {
public:
    DESCRIBED(IsNeedMeal);

protected:
    bool OnCheck() override { return Agent().Ensure<StarveData>().IsStarve(); }
};
DESCRIBE(IsNeedMeal) {}
