#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/QuestParent.hpp"
#include "expeditions/levels/goals/MainReward.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "world/World.hpp"
#include <algorithm>

/// Puts a thing at the goal's place in one of the pieces, and the steps that ask for it into the quest line.
class DynamicQuest final : public MainReward {
public:
    DESCRIBED(DynamicQuest);

    void Init() override
    {
        const auto* const line = Scenes::FindComponent<QuestParent>(Scenes::Search::All);
        if (GoalTemplate) PlaceGoal();
        if (QuestTemplate) QuestTemplate->Copy(line ? &line->Owner() : &World::GetActualWorld()->Owner());
    }

    bool IsOverOnceLeft(bool) const override { return !_staysUntilFound || _staysUntilFound->IsComplete(); }

private:
    void PlaceGoal() const
    {
        for (MainGoalSpawn* spawn : MainGoalSpawn::FindActive()) {
            if (!_goalSpawnFilterType.empty() && !std::ranges::count(_goalSpawnFilterType, spawn->Filter)) continue;
            const Vector3 tilt = spawn->Owner().GetRotation().ToEuler();
            spawn->Owner().SetRotation(Quaternion::Euler({tilt.x, YRotation, tilt.z}));
            return spawn->SpawnGoal(*GoalTemplate);
        }
        Log::Error("Подходящий спавн поинт для основной цели не найден.");
    }

    Ref<SceneObject> GoalTemplate, QuestTemplate;          ///< each may be missing
    float YRotation = 0;                                   ///< degrees
    std::vector<MainGoalSpawnFilter> _goalSpawnFilterType; ///< the places that will do; empty = any
    /// Somebody whom he must not leave behind, whatever else he has done there. May be none.
    Ref<ExpeditionTreasureType> _staysUntilFound;
};
DESCRIBE(DynamicQuest) { FIELDS(GoalTemplate, QuestTemplate, YRotation, _goalSpawnFilterType, _staysUntilFound); }
