#include "engine/time/Tween.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/steps/ConditionValidator.hpp"

/// Leads the player to a place with the path arrow, while the step is open or after it is passed. Without a `_target`
/// the arrow leads to the nearest thing for which the conditions of the step still wait.
class SetPlayerArrowTarget final : public GameAction {
public:
    DESCRIBED(SetPlayerArrowTarget);

    void OnStartAction(SceneObject&) override
    {
        _navmeshArrow = DiNodeExternal::Get<NavmeshArrow>();
        if (_activeByQuest && _navmeshArrow) Lead(true);
    }

    void FireAction() override
    {
        if (!_navmeshArrow) return;
        if (_activeByQuest) {
            Lead(false);
        } else if (!_navmeshArrow->ActiveByQuest()) {
            Tween::Call(*this, _delay, [this] {
                if (!_navmeshArrow->ActiveByQuest()) Show(_enable);
            }).Unscaled();
        }
    }

    bool EndsWithStep() const override { return _activeByQuest; }

    /// A way may be switched off while it is open.
    void OnDisableAction(SceneObject&) override
    {
        if (_isLeading && _navmeshArrow) Lead(false);
    }

private:
    void Lead(bool isLeading)
    {
        _isLeading = isLeading;
        _navmeshArrow->SetActiveByQuest(isLeading);
        Show(isLeading);
    }

    void Show(bool isShown) const
    {
        _navmeshArrow->SetEnabled(isShown);
        if (!isShown) return;
        if (const Ref target = FindTarget()) return _navmeshArrow->SetTarget(target->GetPosition());
        _navmeshArrow->FollowTarget([self = Ref(this)] { return self ? self->FindNearestGoal() : std::nullopt; });
    }

    SceneObject* FindTarget() const
    {
        SceneObject* const keyed = _useKey ? _targetKey.Reference() : nullptr;
        return keyed ? keyed : _target.Get();
    }

    std::optional<Vector3> FindNearestGoal() const
    {
        if (const Ref target = FindTarget()) return target->GetPosition(); // which the step itself has brought by now
        constexpr float inFront = 1; // metres, for the mesh ends before what is solid
        const Vector3 player = _navmeshArrow->Owner().GetPosition();
        std::optional<Vector3> nearest;
        for (const auto& condition : conditionValidator->conditionArray().Conditions) {
            const auto* const about = dynamic_cast<const IConditionHasTarget*>(condition.get());
            if (!about || condition->IsDone()) continue;
            for (const SceneObject* goal : about->FindOpenTargets())
                if (goal && (!nearest || Distance(player, goal->GetPosition()) < Distance(player, *nearest)))
                    nearest = goal->GetPosition();
        }
        if (nearest) *nearest += (player - *nearest).Normalized() * inFront;
        return nearest;
    }

    /// Shows the arrow while the step is open; false: switches it as `_enable` says, when the step is passed.
    bool _activeByQuest = false;
    bool _enable = false;     ///< without `_activeByQuest`: switches the arrow on; false: off
    Ref<SceneObject> _target; ///< within a metre of where he can stand; may be none with `_activeByQuest`
    float _delay = 0;         ///< without `_activeByQuest`: unscaled seconds after the step is passed
    bool _useKey = false;     ///< leads to the object of `_targetKey`, if the scene has it
    KeyReferenceObject<SceneObject> _targetKey;

    Ref<NavmeshArrow> _navmeshArrow;
    bool _isLeading = false;
};
DESCRIBE(SetPlayerArrowTarget) { FIELDS(_activeByQuest, _enable, _target, _delay, _useKey, _targetKey); }
