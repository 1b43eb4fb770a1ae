#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerCollection.hpp"

/// Always true. `AnyFreeSlotsInVillage` asks for a free bed.
class IsDormHasSlot final : public ConditionTask<VillagerRoot> {
public:
    DESCRIBED(IsDormHasSlot);

protected:
    bool OnCheck() override { return true; }
};
DESCRIBE(IsDormHasSlot) {}
