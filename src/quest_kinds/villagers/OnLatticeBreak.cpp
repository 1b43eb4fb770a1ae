/*
 * Completes a quest step once the bars of a cage are broken, and lists the price of the cage's
 * upgrade panel meanwhile. `Seek` finds the bars and subscribes to their break and to the start of
 * the panel's upgrade. The hint, the target and the price row all go through `_lattice`, so with
 * `_useKey` they depend on `FindLattice` having filled it.
 */
#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quest_kinds/upgrades/PriceRow.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Waits until the bars of a cage are cut out.
class OnLatticeBreak final : public SeekingCondition,
                             public IConditionTutorial,
                             public IConditionHasTarget,
                             public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnLatticeBreak);

    void ForceCompleteCondition() override
    {
        // Pushes only bars that were found before; without them the step still completes.
        if (_lattice) _lattice->PushLattice();
        CompleteCondition();
    }

    void OverrideTargetsSavesAsComplete() override
    {
        // Looks the bars up itself, so it does not depend on `Seek` having run.
        if (FindLattice()) _lattice->RestoreAsBroken();
    }

    Ref<SceneObject> target() const override { return _lattice ? _lattice->upgradePanel() : nullptr; }
    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_lattice ? &_lattice->Owner() : nullptr); }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        const Ref panel = FindPanel();
        if (!panel) return nullptr;
        // The callback tests the panel again, as it may be gone by a later call; the price is then
        // an empty collection.
        const auto row =
            _row.Follow(*this, [panel] { return panel ? PriceRow::GetPrice(*panel) : InventoryCollection(); });
        // At the top level nothing is left to pay, so the row is marked even while the step is
        // open.
        if (row && panel->IsMaxLevel()) row->SetPreComplete();
        return row;
    }

private:
    bool FindLattice()
    {
        // A key that finds nothing also clears `_lattice`.
        if (_useKey) _lattice = _keyLattice.Reference();
        return bool(_lattice);
    }

    bool Seek() override
    {
        if (!FindLattice()) return false;
        // Catches bars that were broken before the step began; the subscriptions below are made
        // even then.
        if (_lattice->IsDone()) CompleteCondition();
        _lattice->OnLatticeBreak.Add(this, &Condition::CompleteCondition);
        if (UpgradePanel* const panel = FindPanel())
            panel->onUpgradeStartAction.Add(this, [this] { _row.OnPaid(/*needsMore*/ false); });
        return true;
    }

    /// None at a cage that asks for a condition in place of a price, and once the cage is gone.
    UpgradePanel* FindPanel() const
    {
        const Ref<SceneObject> lock = _lattice ? _lattice->upgradePanel() : nullptr;
        return lock ? lock->GetComponentInChildren<UpgradePanel>(SceneObject::Search::All) : nullptr;
    }

    Ref<BreakableLattice> _lattice;
    bool _useKey = false; ///< takes the bars from `_keyLattice`, not from `_lattice`
    KeyReferenceObject<BreakableLattice> _keyLattice;

    PriceRow _row;
};
DESCRIBE(OnLatticeBreak) { FIELDS(_lattice, _useKey, _keyLattice); }
