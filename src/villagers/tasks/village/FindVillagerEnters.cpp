#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/village/VillageEnter.hpp"
#include "villagers/village/VillageManager.hpp"

/// Tells the entrances of one kind that he is on his way, or no longer.
class FindVillagerEnters final : public ActionTask<> {
public:
    DESCRIBED(FindVillagerEnters);

protected:
    void OnExecute() override
    {
        for (const Ref<VillageEnter>& enter : DiNodeExternal::Get<VillageManager>()->VillageEnters()) {
            if (!enter || enter->GetEnterType() != EnterType.Get()) continue;
            enable ? enter->AddVillager(villager.Get()) : enter->RemoveVillager(villager.Get());
        }
        EndAction(true);
    }

private:
    bool enable = false; ///< tells them that he is on his way; false: that he no longer is
    Required<Ref<SceneObject>> villager;
    Parameter<::EnterType> EnterType;
};
DESCRIBE(FindVillagerEnters) { FIELDS(enable, villager, EnterType); }
