/*
 * Turns the start and completion events of a branch controller into analytics reports. GetLevel
 * builds number and tag anew from the controller's current quest, and `_trackMain` decides whether
 * they go out as main or extra levels. The index started last is saved under the branch's own key,
 * so that loading a game does not report the same start again.
 */
#include "quests/reports/BranchQuestsLevelEvents.hpp"
#include "analytics/CustomEventsService.hpp"
#include "quests/branches/QuestBranchController.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/MoravixSdk.hpp"

static constexpr std::string_view extraLevelKind = "EXTRA LEVEL", extraLevelColor = "#1CBCF9";

BranchQuestsLevelEvents::BranchQuestsLevelEvents(QuestBranchController& controller, std::string uniqueKey,
                                                 bool trackMain, int mainQuestID)
    : _controller(&controller), _uniqueKey(std::move(uniqueKey)), _trackMain(trackMain), _mainQuestID(mainQuestID)
{
    controller.OnQuestStarted.Add(this, &BranchQuestsLevelEvents::OnQuestStarted);
    controller.OnQuestComplete.Add(this, &BranchQuestsLevelEvents::OnQuestComplete);
}

QuestLevel BranchQuestsLevelEvents::GetLevel() const
{
    const int index = _controller->CurrentQuestID();
    // With `_mainQuestID` 5 and current quest 2, the main number is 7; an extra level keeps 2 and
    // puts the unique key before the name.
    if (_trackMain) return QuestLevel::Of(index + _mainQuestID, _controller->GetQuestName());
    return {index, _uniqueKey + "_" + _controller->GetQuestName()};
}

void BranchQuestsLevelEvents::OnQuestStarted()
{
    const QuestLevel level = GetLevel();
    const std::string lastStartedKey = _uniqueKey + "_sublevel_events_last_started";
    // The default is -1 because 0 is a valid index: otherwise the first quest would pass as
    // already started.
    if (SaveServicePrefs::GetInt(lastStartedKey, -1) == _controller->CurrentQuestID())
        return _trackMain ? level.ShowLoaded("yellow") : level.ShowLoaded(extraLevelColor, extraLevelKind);

    SaveServicePrefs::SetInt(lastStartedKey, _controller->CurrentQuestID());
    const std::string customData = CustomEventsService::GetAllCustomDataJson();
    if (_trackMain) return level.ReportStarted(customData);
    level.ShowStarted(extraLevelKind);
    MoravixSdk::Get().TrackExtraLevelStarted(level.tag, level.number, customData);
}

void BranchQuestsLevelEvents::OnQuestComplete()
{
    // Relies on the controller still naming the finished quest as the current one when it raises
    // this event.
    const QuestLevel level = GetLevel();
    const std::string customData = CustomEventsService::GetAllCustomDataJson();
    if (_trackMain) {
        level.ReportCompleted(customData);
        return QuestLevel::SaveProgress(level.number);
    }
    level.ShowEnded(extraLevelColor, extraLevelKind);
    MoravixSdk::Get().TrackExtraLevelCompleted(level.tag, level.number, 0, customData);
    SaveServicePrefs::SetInt(_uniqueKey + "_extra_event_level_id", level.number, "meta");
}
