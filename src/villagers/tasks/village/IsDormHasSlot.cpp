#include "villagers/people/VillagerCollection.hpp"
#include "engine/behaviour/Task.hpp"

/// Always true.
class IsDormHasSlot final : public ConditionTask<VillagerRoot> {
public:
DESCRIBED(IsDormHasSlot);

protected:
bool OnCheck() override { return true; }
};
DESCRIBE(IsDormHasSlot) {  }
