#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until the bars of a cage are cut out.
class OnLatticeBreak final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnLatticeBreak);

    void InitCondition(SceneObject&) override
    {
        if (_useKey) _lattice = _keyLattice.Reference();
        if (!_lattice) return;
        if (_lattice->IsDone()) return CompleteCondition();
        _lattice->OnLatticeBreak.Add(this, &Condition::CompleteCondition);
    }

    void ForceCompleteCondition() override
    {
        if (_lattice) _lattice->PushLattice();
        CompleteCondition();
    }

    void OverrideTargetsSavesAsComplete() override
    {
        if (_lattice) _lattice->RestoreAsBroken();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_lattice ? &_lattice->Owner() : nullptr); }

private:
    Ref<BreakableLattice> _lattice;
    bool _useKey = false; ///< takes the bars from `_keyLattice`, not from `_lattice`
    KeyReferenceObject<BreakableLattice> _keyLattice;
};
DESCRIBE(OnLatticeBreak) { FIELDS(_lattice, _useKey, _keyLattice); }
