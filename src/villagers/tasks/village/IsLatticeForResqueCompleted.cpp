#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerHasLattice.hpp"

/// Asks whether his cage is open. Also true when he has none.
class IsLatticeForResqueCompleted final : public ConditionTask<> {
public:
    DESCRIBED(IsLatticeForResqueCompleted);

protected:
    bool OnCheck() override { return !TargetLattice || TargetLattice->IsCompleted(); }

private:
    Parameter<Ref<VillagerHasLattice>> TargetLattice;
};
DESCRIBE(IsLatticeForResqueCompleted) { FIELDS(TargetLattice); }
