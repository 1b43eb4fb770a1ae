#include "engine/behaviour/Task.hpp"
#include "villagers/village/VillageManager.hpp"

/// Asks whether the village has a free bed.
class AnyFreeSlotsInVillage final : public ConditionTask<> {
public:
    DESCRIBED(AnyFreeSlotsInVillage);

protected:
    bool OnCheck() override { return Village && Village->HasAnyFreeSlot(); }

private:
    Required<Ref<VillageManager>> Village;
};
DESCRIBE(AnyFreeSlotsInVillage) { FIELDS(Village); }
