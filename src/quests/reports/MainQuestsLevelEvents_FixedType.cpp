/*
 * Reports the start and completion of main quest steps under the numbers that `_config` gives
 * them. The sequence raises both events; FindReportedStep drops the steps in `_validatorSkip`, and
 * a name without a number ends the report. The number started last is saved, which tells a resumed
 * step from a new one. SetIDs prepares the data for this, filling both the number list and the
 * skip list.
 */
#include "quests/reports/MainQuestsLevelEvents_FixedType.hpp"
#include "analytics/CustomEventsService.hpp"
#include "engine/platform/Log.hpp"
#include "quests/branches/IsBranchComplete.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "quests/reports/QuestsAnalyticsNumberConfig.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include <algorithm>

DESCRIBE(MainQuestsLevelEvents_FixedType) { FIELDS(_config, _sequence, _sceneID, _validatorSkip); }

static constexpr std::string_view lastStartedLevelKey = "main_quests_level_events_last_started";

void MainQuestsLevelEvents_FixedType::OnWake()
{
    _sequence->OnQuestComplete.Add(this, &MainQuestsLevelEvents_FixedType::OnQuestComplete);
    _sequence->OnQuestStarted.Add(this, &MainQuestsLevelEvents_FixedType::OnQuestStarted);

    // The line does not announce the step at which it wakes, such as the first one of a new game.
    const ConditionValidator* const step = _sequence->lastActivatedQuest();
    // Numbers count from 1, so 0 means that no start has been saved yet.
    if (step && !step->IsLoadedDone() && SaveServicePrefs::GetInt(lastStartedLevelKey) == 0)
        StartQuest(step->Owner().name);
}

const ConditionValidator* MainQuestsLevelEvents_FixedType::FindReportedStep() const
{
    const Ref step = _sequence->lastActivatedQuest();
    return std::ranges::count(_validatorSkip, step) ? nullptr : step.Get();
}

void MainQuestsLevelEvents_FixedType::OnQuestStarted()
{
    if (const ConditionValidator* step = FindReportedStep()) StartQuest(step->Owner().name);
}

void MainQuestsLevelEvents_FixedType::StartQuest(const std::string& questTag) const
{
    const std::optional<int> id = _config->GetQuestID(questTag);
    if (!id) return;

    const QuestLevel level = QuestLevel::Of(*id, questTag);
    // If 7 was saved and step 7 starts again after loading, developers see it, but no second start
    // is reported.
    if (*id == SaveServicePrefs::GetInt(lastStartedLevelKey)) return level.ShowLoaded("green");
    SaveServicePrefs::SetInt(lastStartedLevelKey, *id);
    level.ReportStarted(CustomEventsService::GetAllCustomDataJson());
}

void MainQuestsLevelEvents_FixedType::OnQuestComplete()
{
    const ConditionValidator* const step = FindReportedStep();
    const std::optional<int> id = step ? _config->GetQuestID(step->Owner().name) : std::nullopt;
    if (!id) return;

    QuestLevel::Of(*id, step->Owner().name).ReportCompleted(CustomEventsService::GetAllCustomDataJson());
    QuestLevel::SaveProgress(*id);
}

void MainQuestsLevelEvents_FixedType::SetIDs(const std::string& sceneName)
{
    // AddQuest appends, so without this a second run would list the scene's quests twice.
    _config->Clear(_sceneID);
    for (const auto& step : ConditionValidator::FindAllBelow(Owner())) {
        const auto conditions = step->conditionArray().GetConditions();
        // Just the first condition is examined; a gate further down leaves the step a plain one.
        auto* const gate = conditions.empty() ? nullptr : dynamic_cast<IsBranchComplete*>(conditions.front());
        if (!gate) {
            _config->AddQuest(step->Owner().name, _sceneID);
            continue;
        }
        QuestBranchController& branch = gate->BranchController();
        // With two quests listed for the scene so far, the branch gets 3, the place that its first
        // quest takes in this scene's list. The count must therefore be read before the loop below
        // adds them.
        branch.SetMainQuestBranchID(_config->GetQuestsCount(_sceneID) + 1);
        // The skip list is not cleared, so a repeated run must not add the step again.
        if (!std::ranges::count(_validatorSkip, step)) _validatorSkip.push_back(step);
        for (int i = 0; i < branch.QuestsCount(); ++i) _config->AddQuest(branch.GetQuestName(i), _sceneID);
    }
    Log::Info("Analytics Quests ID Updated, scene: " + sceneName);
}
