#include "villagers/people/VillagerState.hpp"
#include "engine/behaviour/Task.hpp"

class IsVillagerNeedToGoInsideDorm final : public ConditionTask<VillagerState> {
public:
DESCRIBED(IsVillagerNeedToGoInsideDorm);

protected:
bool OnCheck() override { return Agent().IsNeedToGoInsideDorm(); }
};
DESCRIBE(IsVillagerNeedToGoInsideDorm) {  }
