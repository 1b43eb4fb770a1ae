#include "engine/canvas/Group.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "expeditions/travel/SceneService.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

/// From here on a restart opens that scene: what the next save has paid for is not lost.
bool UIExpeditionPopup::BeginTravel(const std::string& scene)
{
    if (std::exchange(_isTravelling, true)) return false;
    DiNodeExternal::Get<AsyncLoadScene>()->SetDestination(scene);
    FindParts();
    canvas->SetInteractive(false);
    _energy->OnChangeEnergy.Remove(this, &UIExpeditionPopup::UpdateButtons);
    UISounds::Instance().PlayClaimSound();
    return true;
}

void UIExpeditionPopup::RideOff(const std::string& scene)
{
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(scene);
    if (AudioManager* audio = AudioManager::Instance()) audio->SetMasterVolumeLow();
}

void UIExpeditionPopup::Land(bool spendEnergy, float delay)
{
    if (!BeginTravel(_sceneName)) return;
    if (auto* map = DiNodeExternal::TryGet<ExpeditionMap3d>()) map->Rig().SetDisableMove(false);
    DiNodeExternal::Get<ExpeditionTutorialService>()->NoteTrip();
    OnLand();
    if (spendEnergy) _energy->SpendEnergy(_data->EnergyRequired());
    User::GetData().SaveData();
    UIManager::GetModule<UIMoneys>()->SetOverlayHightlight(false);
    Tween::Call(*this, delay, [this, scene = _sceneName] { RideOff(scene); }).Unscaled();
}

void UIExpeditionPopup::Leave()
{
    OnLeaveButtonClick();
    if (!_disableLeave) InstantLeave();
}

void UIExpeditionPopup::InstantLeave()
{
    const std::string home = DiNodeExternal::Get<SceneService>()->HomeScene();
    if (!BeginTravel(home)) return;
    CompleteLevel();
    DiNodeExternal::Get<ExpeditionTutorialService>()->NoteTrip();
    OnLeave();
    SaveServicePrefs::SetInt("exit expedition", 1);
    User::GetData().SaveData();
    RideOff(home);
}

void UIExpeditionPopup::CompleteLevel() const
{
    const Ref level = DiNodeExternal::Get<ExpeditionSceneService>();
    if (!level) return;
    ExpeditionData& data = level->Data();
    if (data.IsCheckByTreasuresEnabled()) level->TreasureCheck(); // the last one may have come while it was open

    const ExpeditionGoal* const goal = ExpeditionGoal::FindActive();
    const auto* const reward = goal ? goal->FindReward(data.EventName()) : nullptr;
    if (reward && reward->NeedsGoalToLeave() && !data.IsGoalComplete()) {
        Log::Info("dont skip");
    } else {
        level->CompleteExpedition(/*showPopup*/ true, /*dontCompleteGoal*/ false);
        data.ClearCollectedResources();
    }
    CustomEventsService::Track_Expedition_Exit(data.ExpeditionName());
}

void UIExpeditionPopup::LeaveHome()
{
    const std::string main = DiNodeExternal::Get<SceneService>()->MainScene();
    if (!BeginTravel(main)) return;
    OnLeave();
    User::GetData().SaveData();
    RideOff(main);
}
