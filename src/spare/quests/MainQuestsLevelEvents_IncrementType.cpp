/*
 * Follows a line of quest steps and reports the start and completion of each. `Init` finds the
 * current step once the sequence is ready, and `TrackTask` listens to it and reports its start.
 * `FinishTask` reports its completion, moves `_currentID` on and calls `TrackTask` again, until no
 * step is left. `_saved` remembers a started step, so that a later run can still complete it.
 */
#include "spare/quests/MainQuestsLevelEvents_IncrementType.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/Amount.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>

DESCRIBE(MainQuestsLevelEvents_IncrementType::SaveData) { FIELDS(lastStartedID, lastStartedTag, questNotCompleted); }
DESCRIBE(MainQuestsLevelEvents_IncrementType) { FIELDS(_exludeValidators); }

void MainQuestsLevelEvents_IncrementType::OnWake()
{
    _validators = ConditionValidator::FindAllBelow(Owner());
    SaveableExtension::SetKey(*this, "main_quests_sequence");
    SaveableExtension::LoadData(*this, _saved);

    const Ref line = Owner().GetComponentInParent<ValidatorsSequence>();
    // `Init` asks the steps whether they are done, so it has to wait for the sequence.
    if (line->IsSequenceReady())
        Init();
    else
        line->OnSequenceReady.Add(this, &MainQuestsLevelEvents_IncrementType::Init);
}

std::string MainQuestsLevelEvents_IncrementType::Save() { return WriteRecord(_saved); }

void MainQuestsLevelEvents_IncrementType::Init()
{
    if (_validators.empty()) return;
    const int last = int(_validators.size()) - 1;
    // Goes on after the last step that is done: with five steps and 0 to 2 done it picks 3; with
    // all done it stays at 4.
    for (int id = 0; id <= last; ++id)
        if (_validators[id]->IsDone()) _currentID = std::min(id + 1, last);

    _globalEventID = SaveServicePrefs::GetInt(QuestLevel::progressKey, 1);
    GetLevel(_currentID).ShowLoaded("green");
    TrackTask();
}

void MainQuestsLevelEvents_IncrementType::TrackTask()
{
    // Reached after the last step, when `FinishTask` has moved the index past the end.
    if (_currentID >= int(_validators.size())) return;
    ConditionValidator& step = *_validators[_currentID];
    // Must come before the return below: a step resumed from a save is not started again, but its
    // completion still counts.
    step.onValidated.Add(this, &MainQuestsLevelEvents_IncrementType::FinishTask);
    if (!step.isFirstRun() || step.IsLoadedDone()) return;

    // Completes the step left open by an earlier run before a new start overwrites its record.
    if (_saved.questNotCompleted) {
        ForceFinishTask(_saved.lastStartedID);
        Log::Warning("Found not completed quest, force complete " + std::to_string(_saved.lastStartedID));
    }
    DelayCall(0, [this, id = _currentID] { StartTask(id); });
}

void MainQuestsLevelEvents_IncrementType::StartTask(int id)
{
    // The call comes later, and by then the step may already be finished and another one current.
    if (id != _currentID || !IsReported(id)) return;
    GetLevel(id).ReportStarted("");
    _saved = {id, Owner().tag, true};
}

void MainQuestsLevelEvents_IncrementType::FinishTask()
{
    // The handler stays attached and the index unchanged, so the step remains the current one.
    if (!Owner().IsActiveInHierarchy())
        return Log::Error("Попытка завершить квест в аналитике, но иерархия не активна, скипаем", this);

    _validators[_currentID]->onValidated.Remove(this, &MainQuestsLevelEvents_IncrementType::FinishTask);
    OnFinishTask(_currentID);
    ForceFinishTask(_currentID++);
    TrackTask();
}

void MainQuestsLevelEvents_IncrementType::ForceFinishTask(int id)
{
    // Excluded steps are neither reported nor counted, so they leave no gap in the event numbers.
    if (!IsReported(id)) return;
    GetLevel(id).ReportCompleted("");
    _globalEventID = Amount::Add(_globalEventID, 1);
    QuestLevel::SaveProgress(_globalEventID);
    _saved.questNotCompleted = false;
}

bool MainQuestsLevelEvents_IncrementType::IsReported(int id) const
{
    // The range is tested first, because a saved index may not fit the present list.
    return id >= 0 && id < int(_validators.size()) && !std::ranges::count(_exludeValidators, _validators[id]);
}

QuestLevel MainQuestsLevelEvents_IncrementType::GetLevel(int id) const
{
    return QuestLevel::Of(_globalEventID, _validators[id]->Owner().name);
}

void MainQuestsLevelEvents_IncrementType::SetNumbers() const
{
    int number = 0;
    for (const auto& step : ConditionValidator::FindAllBelow(Owner())) {
        std::string& name = step->Owner().name;
        const std::size_t digits = name.find_first_not_of("0123456789");
        // Removes an old number so that repeated calls do not stack them: "12) Key" becomes "Key",
        // while "2nd Key" stays whole. A name of digits only gives `npos`, with which `compare`
        // would throw.
        if (digits > 0 && digits != name.npos && name.compare(digits, 2, ") ") == 0) name.erase(0, digits + 2);
        name.insert(0, std::to_string(++number) + ") ");
    }
}
