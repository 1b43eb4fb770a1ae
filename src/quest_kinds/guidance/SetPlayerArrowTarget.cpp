#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "quest_kinds/shared/GoodsSource.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Leads the player to a place with the path arrow, while the step is open or after it is passed. Without a `_target`
/// the arrow first leads to where he gets what the step costs, then with that to its `_place`, and once all is paid, to
/// the nearest thing for which its conditions still wait.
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

    void Show(bool isShown)
    {
        _navmeshArrow->SetEnabled(isShown);
        if (!isShown) return;
        if (const Ref target = FindTarget()) return _navmeshArrow->SetTarget(target->GetPosition());
        _navmeshArrow->FollowTarget([self = Ref(this)] { return self ? self->FindGoal() : std::nullopt; });
    }

    SceneObject* FindTarget() const
    {
        SceneObject* const keyed = _useKey ? _targetKey.Reference() : nullptr;
        return keyed ? keyed : _target.Get();
    }

    std::optional<Vector3> FindGoal()
    {
        if (const Ref target = FindTarget()) return target->GetPosition(); // which the step itself has brought by now
        if (Time::Now() >= _nextSearch) {
            SearchSource();
            _goal = ChooseGoal();
        }
        return _goal;
    }

    std::optional<Vector3> ChooseGoal() const
    {
        if (_source) return FindPointBefore(_source->GetPosition());
        if (_place && _isPriced) return _place->GetPosition();
        if (const Ref open = PlayerRoot::FindNearest(FindOpenTargets())) return FindPointBefore(open->GetPosition());
        return _place ? std::optional(_place->GetPosition()) : std::nullopt;
    }

    /// Not in each frame, as it looks at all nodes of the scene, and for the way to one.
    void SearchSource()
    {
        constexpr float betweenSearches = 0.5f; // seconds
        _nextSearch = Time::Now() + betweenSearches;
        const auto row = FindOpenRow();
        _isPriced = bool(row);
        const int lacking = row ? row->remainedResources().GetTotalCount() : 0;
        const bool hasGotNothing = std::exchange(_lacking, lacking) == lacking;
        if (row && hasGotNothing && IsOnHisWay()) return;

        _source = row ? GoodsSource::Find(row->remainedResources())
                      : GoodsSource::FindFor(PlayerRoot::FindNearest(FindOpenTargets()));
        _nearest = INFINITY;
    }

    /// The first one that he sees below the quest panel; none while what he has paid for is under way.
    std::shared_ptr<QuestResourcesRequirment> FindOpenRow() const
    {
        for (Condition* condition : conditionValidator->conditionArray().GetConditions()) {
            auto* const priced = dynamic_cast<IConditionQuestPanelRequirement*>(condition);
            if (!priced || condition->IsDone()) continue;
            const auto row = std::dynamic_pointer_cast<QuestResourcesRequirment>(priced->GetRequirements());
            if (row && row->requiredResources().GetSlotsCount() > 0) return row->IsComplete() ? nullptr : row;
        }
        return nullptr;
    }

    /// Who follows the arrow is not sent elsewhere before he gets there; but he may have turned to something nearer, or
    /// lack what a table takes.
    bool IsOnHisWay()
    {
        constexpr float reach = 4, detour = 3; // metres
        if (!_source || _source->GetComponent<UpgradePanel>()) return false;
        const float distance = Navigation::FindPath(Player(), _source->GetPosition()).Length();
        _nearest = std::min(_nearest, distance);
        return distance > reach && distance < _nearest + detour;
    }

    /// Those of the first open condition, which the hint shows, too.
    std::vector<SceneObject*> FindOpenTargets() const
    {
        const auto conditions = conditionValidator->conditionArray().GetConditions();
        const auto open = std::ranges::find_if_not(conditions, &Condition::IsDone);
        const auto* const about = open == conditions.end() ? nullptr : dynamic_cast<const IConditionHasTarget*>(*open);
        std::vector<SceneObject*> targets;
        if (about) targets = about->FindOpenTargets();
        std::erase(targets, nullptr);
        return targets;
    }

    /// The mesh ends before what is solid. The way leads to his side of it, or to another one where that is a bit of
    /// mesh that he can't reach.
    Vector3 FindPointBefore(Vector3 thing) const
    {
        constexpr float inFront = 0.5f, beside = 2, reach = 2.5f; // metres
        for (const Vector3 side : {(Player() - thing).Normalized() * inFront, Vector3::right * beside,
                                   -Vector3::right * beside, Vector3::forward * beside, -Vector3::forward * beside}) {
            const auto end = FindNearestOnWay(thing + side, thing);
            if (end && Distance(*end, thing) <= reach) return *end;
        }
        return Navigation::NearestPoint(thing, reach).value_or(thing); // a ladder leads there
    }

    /// Where the way to the goal first comes about as near to the thing as it ever does.
    std::optional<Vector3> FindNearestOnWay(Vector3 goal, Vector3 thing) const
    {
        constexpr float nearly = 0.2f; // metres
        std::vector<Vector3> nearest;  // of each part of the way
        Vector3 last = Player();
        for (const Vector3 corner : Navigation::FindPath(last, goal, {.usesLinks = false}).corners)
            nearest.push_back(VectorUtilities::NearestPointOnFiniteLine(std::exchange(last, corner), corner, thing));
        const auto gap = [thing](Vector3 point) { return Distance(point, thing); };
        const auto least = std::ranges::min_element(nearest, {}, gap);
        if (least == nearest.end()) return {};
        return *std::ranges::find_if(nearest, [&](Vector3 point) { return gap(point) < gap(*least) + nearly; });
    }

    Vector3 Player() const { return _navmeshArrow->Owner().GetPosition(); }

    /// Shows the arrow while the step is open; false: switches it as `_enable` says, when the step is passed.
    bool _activeByQuest = false;
    bool _enable = false;     ///< without `_activeByQuest`: switches the arrow on; false: off
    Ref<SceneObject> _target; ///< within a metre of where he can stand; may be none with `_activeByQuest`
    /// Without a `_target`: where he goes with what the step costs; within a metre of where he can stand.
    Ref<SceneObject> _place;
    float _delay = 0;     ///< without `_activeByQuest`: unscaled seconds after the step is passed
    bool _useKey = false; ///< leads to the object of `_targetKey`, if the scene has it
    KeyReferenceObject<SceneObject> _targetKey;

    Ref<NavmeshArrow> _navmeshArrow;
    Ref<SceneObject> _source; ///< where he gets what he lacks; none = he has all, or gets it nowhere
    std::optional<Vector3> _goal;
    double _nextSearch = 0;
    int _lacking = 0;          ///< at the last search, of all goods together
    float _nearest = INFINITY; ///< metres that he has come near to `_source`
    bool _isPriced = false;    ///< the step still costs something
    bool _isLeading = false;
};
DESCRIBE(SetPlayerArrowTarget) { FIELDS(_activeByQuest, _enable, _target, _place, _delay, _useKey, _targetKey); }
