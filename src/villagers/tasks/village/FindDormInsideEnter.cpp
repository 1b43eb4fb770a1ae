#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/VillageManager.hpp"

/// Finds a dorm that can be walked into, and the way in.
class FindDormInsideEnter final : public ActionTask<> {
public:
    DESCRIBED(FindDormInsideEnter);

protected:
    void OnUpdate() override
    {
        const Ref<VillageManager> village = DiNodeExternal::Get<VillageManager>();
        Dorm.Set(ShouldHasFreeSpace ? village->GetAnyFreeDormWithEnter() : village->GetAnyDormWithEnter());
        if (Dorm) DormInsideEnterPath.Set(Dorm->InsidePath());
        EndAction(bool(Dorm));
    }

private:
    Parameter<Ref<::Dorm>> Dorm;
    Parameter<std::vector<Vector3>> DormInsideEnterPath;
    bool ShouldHasFreeSpace = false; ///< takes only a dorm with a free bed
};
DESCRIBE(FindDormInsideEnter) { FIELDS(Dorm, DormInsideEnterPath, ShouldHasFreeSpace); }
