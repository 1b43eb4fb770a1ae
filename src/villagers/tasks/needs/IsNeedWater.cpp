/*
 * Passes on what `IsThirst` says of the agent's `ThirstData` at each check; no threshold is kept
 * here.
 */
#include "engine/behaviour/Task.hpp"
#include "save/data/DataContainer.hpp"
#include "villagers/needs/NeedMeters.hpp"

/// Asks whether he is thirsty.
class IsNeedWater final : public ConditionTask<DataContainer> {
public:
    DESCRIBED(IsNeedWater);

protected:
    bool OnCheck() override { return Agent().Ensure<ThirstData>().IsThirst(); }
};
DESCRIBE(IsNeedWater) {}
