#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageManager.hpp"

/// Counts him as arrived in the village.
class ArriveToVillage final : public ActionTask<VillagerRoot> {
public:
    DESCRIBED(ArriveToVillage);

protected:
    std::string OnInit() override
    {
        if (AutoFind) village.Set(DiNodeExternal::Get<VillageManager>().Get());
        return {};
    }
    void OnExecute() override
    {
        if (auto* const state = Agent().GetComponent<VillagerState>()) state->SetArrivedToVillage(SendEvents);
        EndAction(true);
    }

private:
    Parameter<Ref<VillageManager>> village;
    bool AutoFind = false;   ///< writes the village into `village`
    bool SendEvents = false; ///< tells the quest steps that wait for arrivals
};
DESCRIBE(ArriveToVillage) { FIELDS(village, AutoFind, SendEvents); }
