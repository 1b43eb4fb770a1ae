#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

static void CompleteGoalOfVisit(bool showPopup, bool dontCompleteGoal)
{
    if (auto* const visit = DiNodeExternal::TryGet<ExpeditionSceneService>())
        visit->CompleteMainGoal(showPopup, dontCompleteGoal);
}

/// Meets the goal of the level. Treasures that are found only with the goal then count as found.
class CompleteMainGoal final : public GameAction {
public:
    DESCRIBED(CompleteMainGoal);

    void OnStartAction(SceneObject&) override
    {
        if (_onStart) CompleteGoalOfVisit(_showPopup, _dontCompleteSO);
    }

    void FireAction() override
    {
        if (!_onStart) CompleteGoalOfVisit(_showPopup, _dontCompleteSO);
    }

private:
    bool _showPopup = true;       ///< asks the player 1.5 seconds later whether he leaves
    bool _dontCompleteSO = false; ///< leaves the goal open, so that `_showPopup` only asks
    bool _onStart = false;        ///< acts when the step begins; false: when it is passed
};
DESCRIBE(CompleteMainGoal) { FIELDS(_showPopup, _dontCompleteSO, _onStart); }

/// Meets the goal of the level and asks the player whether he leaves.
class ShowExpeditionEndPopup final : public GameAction {
public:
    DESCRIBED(ShowExpeditionEndPopup);
    void FireAction() override { CompleteGoalOfVisit(/*showPopup*/ true, /*dontCompleteGoal*/ false); }
};
DESCRIBE(ShowExpeditionEndPopup) {}

/// Marks a treasure as found, if it can be found before the goal of the level is met. The last treasure meets the goal.
class CompleteTreasure final : public GameAction {
public:
    DESCRIBED(CompleteTreasure);

    void FireAction() override
    {
        if (!_threasure->CanBeCompleteWithouGoal() || _threasure->IsComplete()) return;
        _threasure->SetComplete();
        if (auto* const visit = DiNodeExternal::TryGet<ExpeditionSceneService>()) visit->TreasureCheck();
    }

private:
    Ref<ExpeditionTreasureType> _threasure;
};
DESCRIBE(CompleteTreasure) { FIELDS(_threasure); }

/// As its own step begins, passes the steps in `_validators` if `_treasure` has been found.
class CompleteQuestsByTreasure final : public GameAction {
public:
    DESCRIBED(CompleteQuestsByTreasure);

    void OnStartAction(SceneObject&) override
    {
        if (!_treasure->IsComplete()) return;
        for (const auto& step : _validators)
            if (!step->IsDone()) step->CompleteConditions();
    }

    void FireAction() override {}

private:
    std::vector<Ref<ConditionValidator>> _validators;
    Ref<ExpeditionTreasureType> _treasure;
};
DESCRIBE(CompleteQuestsByTreasure) { FIELDS(_validators, _treasure); }
