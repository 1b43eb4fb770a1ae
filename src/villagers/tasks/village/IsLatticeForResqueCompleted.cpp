#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerHasLattice.hpp"

/// Also true for who has no cage.
class IsLatticeForResqueCompleted final : public ConditionTask<> {
public:
    DESCRIBED(IsLatticeForResqueCompleted);

protected:
    bool OnCheck() override { return !TargetLattice || TargetLattice->IsCompleted(); }

private:
    Parameter<Ref<VillagerHasLattice>> TargetLattice;
};
DESCRIBE(IsLatticeForResqueCompleted) { FIELDS(TargetLattice); }
