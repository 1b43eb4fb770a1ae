/*
 * Plays the quests of a branch one at a time, in the order of its config. `GenerateNextQuest`
 * builds the quest at `_currentQuestID`: as a live step if it is played in this scene, otherwise
 * as a panel that only shows it. When a live step passes, `GoOn` lets go of it, advances and saves
 * the index, and generates the next quest, until the index reaches the number of quests.
 * `InitBranch` has to come first, as it loads the index from the record.
 */
#include "quests/branches/QuestBranchController.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "quests/panel/ShowQuestPanel.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include "quests/reports/BranchQuestsLevelEvents.hpp"
#include "quests/steps/ConditionTutorial.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/UIManager.hpp"
#include <algorithm>

DESCRIBE(QuestBranchController::BranchConfig)
{
    FIELDS(Config, ConditionValidatorSettings, GameActionSettings, QuestBranchSMH, Parent, BranchSaveKey,
           SceneActivatedQuests);
}
DESCRIBE(QuestBranchController::BranchSaveData) { FIELDS(CurrentQuestID, IsDone); }
DESCRIBE(QuestBranchController) { FIELDS(_branchConfig, _mainQuestBranchID); }

void QuestBranchController::InitBranch(BranchConfig config)
{
    _branchConfig = std::move(config);
    InitBranch();
}

void QuestBranchController::InitBranch()
{
    LoadData();
    if (_isComplete) return;
    _levelEvents =
        MakeOwned<BranchQuestsLevelEvents>(*this, _branchConfig.BranchSaveKey, /*trackMain*/ true, _mainQuestBranchID);
    GenerateNextQuest();
}

void QuestBranchController::SetComplete()
{
    // Flag and index are set and saved before `OnComplete` is raised, so listeners already see a
    // finished branch.
    _isComplete = true;
    _currentQuestID = QuestsCount();
    SaveData();
    OnComplete();
}

// ---- Its record

void QuestBranchController::LoadData()
{
    // `exchange` returns the old flag, so a second `InitBranch` keeps the state in memory and
    // doesn't read the record again.
    if (std::exchange(_isLoaded, true)) return;
    const std::string& key = _branchConfig.BranchSaveKey;
    const std::string text = SaveServicePrefs::GetString(key);
    BranchSaveData saved;
    if (text.empty() || !SaveDamage::Read(key, saved, text, "No record of a branch: " + key)) return;
    _currentQuestID = saved.CurrentQuestID;
    // Sets the index anew: a branch saved as done at index 3 stays done if its list now has 5
    // quests, with index 5.
    if (saved.IsDone) SetComplete();
}

/// The save comes a moment later, so that it holds what the quest's actions have done.
void QuestBranchController::SaveData()
{
    constexpr float saveDelay = 0.02f;
    SaveServicePrefs::SetString(_branchConfig.BranchSaveKey, WriteRecord(BranchSaveData{_currentQuestID, _isComplete}));
    Tween::Call(*this, saveDelay, [] { User::GetData().SaveDataAsync(); });
}

// ---- From quest to quest

void QuestBranchController::GenerateNextQuest()
{
    if (_currentQuestID >= QuestsCount()) return SetComplete();

    const Slot& slot = _branchConfig.Config->Elements()[_currentQuestID];
    IsPlayedHere(slot) ? CreateActivatedQuest(slot) : CreateReadQuest(slot);
    OnQuestValidation();
}

// A quest whose scene list is empty, or whose name is not in `SceneActivatedQuests`, is played in
// no scene by this test and only shown.
bool QuestBranchController::IsPlayedHere(const Slot& slot) const
{
    if (!_branchConfig.Config->UseScenesReference())
        return std::ranges::count(_branchConfig.SceneActivatedQuests, slot.Name()) > 0;
    return std::ranges::any_of(slot.GetUseScenes(), [](const SceneReference& scene) {
        return SceneLoadUtility::FormatPathToName(scene.ScenePath()) == SceneLoadUtility::GetSceneName();
    });
}

void QuestBranchController::CreateActivatedQuest(const Slot& slot)
{
    const IGenerateConfig& content = slot.Config();
    // Created switched off, so that its conditions don't begin before `ActivateQuest`, which may
    // come after a delay.
    _activatedQuest = &ConditionFactory::CreateConditionGO(
        slot.Name(), _branchConfig.Parent.Get(), _branchConfig.ConditionValidatorSettings,
        _branchConfig.GameActionSettings, content, _branchConfig.BranchSaveKey, /*disableGO*/ true);
    _activatedQuest->Owner().AddComponent<ConditionTutorial>();

    // Only a lost record of the branch leads back to a quest that is done; it would never pass again.
    if (_activatedQuest->IsDone()) return GoOn();
    // The object of a passed quest lives on, so its event counts only while it is still the
    // current step.
    _activatedQuest->onValidated.Add(this, [this, step = _activatedQuest] {
        if (step == _activatedQuest) OnQuestCompleted();
    });

    // A step that has run before, such as one resumed from a save, doesn't wait for its delay
    // again.
    const bool hasWaited = !_activatedQuest->isFirstRun();
    if (!content.IsNeedOverrideSequenceDelay() || hasWaited) return ActivateQuest();
    // Tied to the step, because `ActivateQuest` uses `_activatedQuest`, which `Abandon` sets to
    // null.
    Tween::Call(*this, content.GetSequenceDelay(), [this] { ActivateQuest(); }).Unscaled().EndWith(*_activatedQuest);
}

void QuestBranchController::ActivateQuest()
{
    // The start is announced before the object is switched on, thus before a condition can pass.
    OnActiveQuestStarted();
    OnQuestStarted();
    _activatedQuest->Owner().SetActive(true);
}

void QuestBranchController::OnQuestCompleted()
{
    // Both signals come before `GoOn`, which clears `_activatedQuest`. The snapshot is emptied so
    // that the next quest doesn't take over the requirements of this one.
    OnQuestComplete.RaiseGuarded();
    ValidatorsSequence::SignalPassed(*_activatedQuest);
    SaveServicePrefs::SetString(QuestSaveData::saveKey, "");
    GoOn();
}

void QuestBranchController::GoOn()
{
    _activatedQuest = nullptr; // its object stays: the step's actions may have a delay
    EndReadQuest();

    // With 3 quests, passing the last one moves the index from 2 to 3, and `GenerateNextQuest`
    // then completes the branch.
    ++_currentQuestID;
    SaveData();
    GenerateNextQuest();
}

// Drops the current quest without touching the record, so the branch can resume at the same quest.
// The pointer is cleared before the object is destroyed, so a late `onValidated` is ignored.
void QuestBranchController::Abandon()
{
    if (_activatedQuest) std::exchange(_activatedQuest, nullptr)->Owner().Destroy();
    EndReadQuest();
}

void QuestBranchController::DebugComplete()
{
    if (_isComplete) return;
    // A live quest that still waits for its delay is left as it is.
    if (_activatedQuest) {
        // A condition can only be forced after it has begun.
        if (_activatedQuest->Owner().IsActive()) _activatedQuest->Debug_ForceComplete();
        return;
    }

    // A quest that is only shown has no running step to force, so its panel is closed and the
    // branch moves on directly.
    if (const Ref panel = UIManager::GetModule<UIQuestInfo>(); panel && panel->IsShowed()) panel->Hide();
    GoOn();
}

// ---- A quest that is played elsewhere

void QuestBranchController::CreateReadQuest(const Slot& slot)
{
    // `GetActions` returns copies; the first `ShowQuestPanel` among them is kept, and the others
    // are released.
    for (const auto& action : slot.Config().GetActions())
        if (!_panelAction) _panelAction = std::dynamic_pointer_cast<ShowQuestPanel>(action);
    if (!_panelAction) {
        Log::Error("A quest that is played in another scene needs a ShowQuestPanel: " + slot.Name());
        return OnQuestStarted();
    }

    // This step stays switched off, so its conditions don't run; it gives the panel action a
    // validator to refer to.
    _detachedStep = &SceneObject::Create(slot.Name(), _branchConfig.Parent.Get());
    _detachedStep->SetActive(false);
    auto& step = _detachedStep->AddComponent<ConditionValidator>();
    step.conditionArray().Conditions = slot.Config().GetConditions();
    _panelAction->SetValidator(step);

    const std::string snapshot = SaveServicePrefs::GetString(QuestSaveData::saveKey);
    QuestSaveData saved;
    QuestSerializedInfo shown;
    // The record holds a second one as text, which is read only if the outer one could be. An
    // empty snapshot is normal and isn't reported as damage.
    const bool isSaved = ReadRecord(saved, snapshot) && ReadRecord(shown, saved.QuestInfoSerialized);
    if (!isSaved && !snapshot.empty()) SaveDamage::Report(QuestSaveData::saveKey);
    _showData.requirements = isSaved ? shown.CreateRequirements() : _panelAction->GetRequirements();

    constexpr float panelDelay = 1.5f;
    // Tied to the panel action, because `ShowReadQuest` uses it and `EndReadQuest` releases it.
    Tween::Call(*this, panelDelay, [this] { ShowReadQuest(); }).Unscaled().EndWith(*_panelAction);
    OnQuestStarted();
}

void QuestBranchController::ShowReadQuest()
{
    const Ref panel = UIManager::GetModule<UIQuestInfo>();
    if (!panel) return;
    _showData.progressCounts = _panelAction->GetProgressCount();
    panel->Show(_showData);
    panel->ContentUpdate(_panelAction->GetQuestInfo(/*hideProgressBar*/ true));

    auto* const inventory = DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
    if (!inventory) return;
    _playerInventory = inventory;
    // Subscribed in the name of the panel action, not of the branch, as the count concerns this
    // quest alone.
    inventory->OnChanged.Add(_panelAction.get(), [this] { OnChangeInventory(); });
    // The event reports only later changes, so the first count is made here.
    OnChangeInventory();
}

void QuestBranchController::OnChangeInventory()
{
    QuestResourcesRequirment::CountMissing(_showData.requirements, *_playerInventory);
}

// Also called after a live quest, when there is nothing to release.
void QuestBranchController::EndReadQuest()
{
    _panelAction.reset();
    _showData = {};
    if (_detachedStep) _detachedStep->Destroy();
}

// ---- Hints

void QuestBranchController::ShowSMH() const
{
    if (_activatedQuest)
        _activatedQuest->Require<ConditionTutorial>().ShowConditionTutorial();
    else if (_branchConfig.QuestBranchSMH)
        _branchConfig.QuestBranchSMH->Show();
}

const IExportCondition* QuestBranchController::FindExportCondition() const
{
    if (!_activatedQuest) return nullptr;
    const auto exportable = _activatedQuest->conditionArray().GetConditions<IExportCondition>();
    return exportable.empty() ? nullptr : exportable.front();
}

std::string QuestBranchController::ExportCondition() const
{
    const IExportCondition* const current = FindExportCondition();
    return current ? current->Export() : "";
}

std::string QuestBranchController::GetSMHMap() const
{
    if (_currentQuestID >= QuestsCount()) return {};
    const Slot& slot = _branchConfig.Config->Elements()[_currentQuestID];
    // The quest's own map scene comes first, then the first scene in which it is played. With
    // neither, the path is empty.
    if (!slot.MapSMH().ScenePath().empty() || slot.GetUseScenes().empty()) return slot.MapSMH().ScenePath();
    return slot.GetUseScenes().front().ScenePath();
}
