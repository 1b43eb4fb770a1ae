#include "villagers/tasks/places/OverlapTask.hpp"
#include "villagers/village/VillageEnter.hpp"

/// Asks whether an entrance of the village is near him, and writes its collider.
class OverlapVillageEnter final : public OverlapTask {
public:
    DESCRIBED(OverlapVillageEnter);

protected:
    bool OnCheck() override
    {
        for (const Ref<Collider>& collider : Search()) {
            const auto* const entrance = collider->Owner().GetComponentInParent<VillageEnter>();
            if (!entrance || entrance->GetEnterType() != Enter.Get()) continue;
            FirstResult.Set(collider.Get());
            return true;
        }
        return false;
    }

private:
    Parameter<EnterType> Enter;
};
DESCRIBE(OverlapVillageEnter) { FIELDS(Enter); }
