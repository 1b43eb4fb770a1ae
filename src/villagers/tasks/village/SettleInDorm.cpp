/*
 * Tries in each update to settle the villager, and ends with success once the village manager
 * counts him as settled.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/VillageManager.hpp"

/// Gives him a bed in the dorm. While that is full, it waits.
class SettleInDorm final : public ActionTask<VillagerRoot> {
public:
    DESCRIBED(SettleInDorm);

protected:
    void OnUpdate() override
    {
        const Ref<VillageManager> village = DiNodeExternal::Get<VillageManager>();
        if (!village->IsVillagerSettled(Agent())) Dorm->SettleVillager(Agent());
        // Asked again because `SettleVillager` returns nothing and leaves a full dorm as it is;
        // the next update then tries anew.
        if (village->IsVillagerSettled(Agent())) EndAction(true);
    }

private:
    Required<Ref<::Dorm>> Dorm;
};
DESCRIBE(SettleInDorm) { FIELDS(Dorm); }
