#include "engine/behaviour/Task.hpp"
#include "villagers/village/VillageManager.hpp"

class AnyFreeSlotsInVillage final : public ConditionTask<> {
public:
    DESCRIBED(AnyFreeSlotsInVillage);

protected:
    bool OnCheck() override { return Village && Village->HasAnyFreeSlot(); }

private:
    Required<Ref<VillageManager>> Village;
};
DESCRIBE(AnyFreeSlotsInVillage) { FIELDS(Village); }
