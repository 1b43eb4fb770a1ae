/*
 * Takes the player away in steps: `Begin` stores the destination, `CompleteLevel` settles the
 * level he leaves, and `RideOff` loads the stored scene, so it needs `Begin` before it. Whether he
 * is leaving is known to the scene loader, not here.
 */
#include "expeditions/travel/ExpeditionTrip.hpp"
#include "analytics/CustomEventsService.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/AudioManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

// Both tests are needed: the loader may be leaving for a scene that this trip did not choose, and
// `_scene` stays set when a trip fails.
bool ExpeditionTrip::HasBegun() const { return !_scene.empty() && DiNodeExternal::Get<AsyncLoadScene>()->IsLeaving(); }

bool ExpeditionTrip::Begin(const std::string& scene)
{
    if (HasBegun()) return false;
    _scene = scene;
    DiNodeExternal::Get<AsyncLoadScene>()->SetDestination(scene);
    return true;
}

void ExpeditionTrip::CompleteLevel()
{
    const Ref level = DiNodeExternal::Get<ExpeditionSceneService>();
    if (!level || _isLevelComplete) return;
    ExpeditionData& data = level->Data();
    // He may have found the last treasure while the popup was open.
    if (data.IsCheckByTreasuresEnabled()) level->TreasureCheck();

    // Must follow the treasure check, which can change whether the goal is complete. Without a
    // goal or a reward the level is completed.
    const ExpeditionGoal* const goal = ExpeditionGoal::FindActive();
    const auto* const reward = goal ? goal->Reward() : nullptr;
    if (reward && !reward->IsOverOnceLeft(data.IsGoalComplete())) {
        Log::Info("dont skip");
    } else {
        level->CompleteExpedition(/*showPopup*/ true, /*dontCompleteGoal*/ false);
        data.ClearCollectedResources();
        _isLevelComplete = true;
    }
    CustomEventsService::Track_Expedition_Exit(data.ExpeditionName());
}

void ExpeditionTrip::RideOff() const
{
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(_scene);
    if (const Ref audio = AudioManager::Instance()) audio->SetMasterVolumeLow();
}
