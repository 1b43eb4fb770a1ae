#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

class IsVillagerNeedToGoInsideDorm final : public ConditionTask<VillagerState> {
public:
    DESCRIBED(IsVillagerNeedToGoInsideDorm);

protected:
    bool OnCheck() override { return Agent().IsNeedToGoInsideDorm(); }
};
DESCRIBE(IsVillagerNeedToGoInsideDorm) {}
