/*
 * Builds the level when the scene of an expedition wakes, follows its goal during the visit and
 * closes it at the end. `OnWake` loads the data, then `Build` tries the layout of the active event
 * and falls back to the looped level. Quest counts and collected items are passed on to the shared
 * `ExpeditionData`. `CompleteExpedition` goes through `CompleteMainGoal` and then raises the
 * level, while the popup follows later from a tween and is dropped if the player is leaving by
 * then.
 */
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "analytics/CustomEventsService.hpp"
#include "analytics/MoravixMoneyLogging.hpp"
#include "analytics/MoravixResourcesLogging.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "expeditions/levels/QuestParent.hpp"
#include "expeditions/levels/generator/LocationGenerator.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "navigation/NavmeshRuntimeUpdateService.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

DESCRIBE(ExpeditionSceneService::GeneratedLocation) { FIELDS(_generator); }
DESCRIBE(ExpeditionSceneService::TemplateLocation) { FIELDS(LocationTemplate); }
DESCRIBE(ExpeditionSceneService)
{
    FIELDS(_data, _defaultGeneration, _eventGeneration, _questParent);
    OPERATIONS(TreasureCheck);
}

// ---- The kinds of location

static void BuildWaysOfLocation()
{
    if (auto* const ways = Scenes::FindComponent<NavmeshRuntimeUpdateService>()) ways->UpdateNavmesh(/*async*/ true);
}

void ExpeditionSceneService::GeneratedLocation::Init(int level)
{
    // Without a generator the level stays empty, and the ways are not rebuilt either.
    if (!_generator) return Log::Error("generator is null");
    _generator->Generate(level);
    BuildWaysOfLocation();
}

// Unlike the overload for levels it reports failure, and `Build` relies on that to choose the
// regular level instead.
bool ExpeditionSceneService::GeneratedLocation::Init(const std::string& eventKey)
{
    if (!_generator) Log::Error("generator is null");
    if (!_generator || !_generator->Generate(eventKey)) return false;
    BuildWaysOfLocation();
    return true;
}

void ExpeditionSceneService::GeneratedLocation::Disable()
{
    if (!_generator) return Log::Info("generator is null");
    _generator->Owner().SetActive(false);
}

void ExpeditionSceneService::TemplateLocation::Init(int)
{
    // The copy is placed below the service's own object, so the service must already be found
    // through `DiNodeExternal`.
    LocationTemplate->Copy(&DiNodeExternal::Get<ExpeditionSceneService>()->Owner());
    BuildWaysOfLocation();
}

void ExpeditionSceneService::TemplateLocation::Disable()
{
    throw std::logic_error("A TemplateLocation cannot be disabled");
}

// ---- The visit begins

void ExpeditionSceneService::OnWake()
{
    // The reports, the choice of layout and the treasure check below all read `_data`, so it is
    // loaded first.
    _data->Load();
    SetSourceOfReports();
    _data->StartLevel();
    Build();
    // If the field is empty at this point, `SetQuestParent` makes the subscription later.
    if (_questParent) UpdateQuestsData();

    if (_data->IsCheckByTreasuresEnabled()) UIExpedition::onHomeClick.Add(this, &ExpeditionSceneService::TreasureCheck);
    // Nothing resets `_isLeaving`: after either event no travel popup opens for the rest of the
    // visit.
    UIExpeditionPopup::OnLeaveButtonClick.Add(this, [this] { _isLeaving = true; });
    UIExpeditionPopup::OnLeave.Add(this, [this] { _isLeaving = true; });
}

void ExpeditionSceneService::SetSourceOfReports() const
{
    // For an expedition named "Mine" at display level 3 the source reads "Mine_3". Either logging
    // service may be missing.
    const std::string source = _data->ExpeditionName() + "_" + std::to_string(_data->DisplayLevel());
    if (auto* const money = DiNodeExternal::TryGet<MoravixMoneyLogging>()) money->SetDefaultSource(source);
    if (auto* const goods = DiNodeExternal::TryGet<MoravixResourcesLogging>()) goods->SetDefaultSource(source);
}

void ExpeditionSceneService::Build()
{
    if (!_data->EventName().empty()) {
        // On success the regular generator is switched off and the method ends; otherwise control
        // falls through to the regular level.
        if (_eventGeneration.Init(_data->EventName())) return _defaultGeneration.Disable();
        _data->ResetEvent(); // or he would stand on nothing at every start
    }
    // `Level` keeps rising with each completed expedition, so it is mapped to the index of an
    // existing layout first.
    _defaultGeneration.Init(LoopedLevel());
    _eventGeneration.Disable();
}

void ExpeditionSceneService::SetQuestParent(QuestParent& questParent)
{
    _questParent = &questParent;
    UpdateQuestsData();
}

void ExpeditionSceneService::UpdateQuestsData()
{
    // Only the number of completed quests is kept; the total is ignored.
    _questParent->onUpdate.Add(this, [this](int, int completeCount) { _data->SetQuestCompleteCount(completeCount); });
}

// ---- While it lasts

ExpeditionData& ExpeditionSceneService::Data() const { return *_data; }
int ExpeditionSceneService::Level() const { return _data->Level(); }
int ExpeditionSceneService::LoopedLevel() const { return _data->GetLoopedLevel(Level()); }
bool ExpeditionSceneService::IsGoalComplete() const { return _data->IsGoalComplete(); }
void ExpeditionSceneService::TrackCollectedItem(CommonItem& item, int count) { _data->TrackCollectedItem(item, count); }

void ExpeditionSceneService::TreasureCheck()
{
    // Until the check succeeds, each home click tries again. After that the subscription is
    // removed, so further clicks do not raise `OnGoalComplete` a second time.
    if (!_data->CheckByTreasure()) return;
    UIExpedition::onHomeClick.Remove(this, &ExpeditionSceneService::TreasureCheck);
    OnGoalComplete();
    Log::Info("Goal completed");
}

// ---- Its end

void ExpeditionSceneService::CompleteMainGoal(bool showPopup, bool dontCompleteGoal)
{
    constexpr float popupDelay = 1.5f; // unscaled seconds
    if (!dontCompleteGoal) _data->SetGoalComplete();
    // The delay is unscaled, so the popup also comes while game time is slowed or stopped.
    if (showPopup) Tween::Call(*this, popupDelay, [this] { ShowPopup(); }).Unscaled();
}

void ExpeditionSceneService::ShowPopup() const
{
    const auto* const loader = DiNodeExternal::TryGet<AsyncLoadScene>();
    // Tested when the delay has passed, not when the popup was asked for, so a departure within
    // those 1.5 seconds suppresses it.
    if (_isLeaving || (loader && loader->IsLeaving())) return;
    if (const Ref hud = UIManager::GetModule<UIExpedition>()) hud->ShowPopup(Scenes::GetActive(), *_data);
}

void ExpeditionSceneService::CompleteExpedition(bool showPopup, bool dontCompleteGoal)
{
    // The popup opens only after the lines below have run, so it is given `_data` with the level
    // already raised and the collected resources cleared.
    CompleteMainGoal(showPopup, dontCompleteGoal);
    // Exported before `LevelUp` and `ClearCollectedResources`, so that the report describes the
    // level just finished and its haul.
    CustomEventsService::Track_Expedition_Complete(_data->ExportExpeditionCompleteAnalyticsJson());
    _data->LevelUp();
    // Listeners already see the new level, but the collected resources are still there for them to
    // read.
    OnExpeditionComplete.RaiseGuarded();
    _data->ClearCollectedResources();
    _data->ResetStartedFlag();
}

void ExpeditionSceneService::OnDisabled()
{
    UIExpedition::onHomeClick.Remove(this, &ExpeditionSceneService::TreasureCheck);
}
