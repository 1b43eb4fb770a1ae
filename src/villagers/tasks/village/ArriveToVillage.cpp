#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageManager.hpp"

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
    bool AutoFind = false; ///< it writes the village
    bool SendEvents = false;
};
DESCRIBE(ArriveToVillage) { FIELDS(village, AutoFind, SendEvents); }
