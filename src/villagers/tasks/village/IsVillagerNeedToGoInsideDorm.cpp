#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Asks whether he is one of those who go inside, as his `VillagerState` says.
class IsVillagerNeedToGoInsideDorm final : public ConditionTask<VillagerState> {
public:
    DESCRIBED(IsVillagerNeedToGoInsideDorm);

protected:
    bool OnCheck() override { return Agent().IsNeedToGoInsideDorm(); }
};
DESCRIBE(IsVillagerNeedToGoInsideDorm) {}
