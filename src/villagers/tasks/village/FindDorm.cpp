/*
 * Asks the village manager for a free dorm on each update, and ends only once it has one.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/VillageManager.hpp"

/// Finds a dorm with a free bed, or waits for one.
class FindDorm final : public ActionTask<> {
public:
    DESCRIBED(FindDorm);

protected:
    void OnUpdate() override
    {
        Dorm.Set(DiNodeExternal::Get<VillageManager>()->GetFirstFreeDorm());
        // Returning without `EndAction` keeps the task running, so the next update asks again.
        if (!Dorm) return;
        DormEnter.Set(Dorm->EnterPoint());
        EndAction(true);
    }

private:
    Required<Ref<::Dorm>> Dorm;
    Parameter<Ref<SceneObject>> DormEnter;
};
DESCRIBE(FindDorm) { FIELDS(Dorm, DormEnter); }
