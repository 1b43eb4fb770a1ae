/*
 * Sends the start and end of a level to the analytics SDK and raises a matching line for
 * developers through `onDisplay`. The Show methods differ in colour, wording and whether the line
 * is kept, and share one formatter.
 */
#include "quests/reports/QuestLevel.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/MoravixSdk.hpp"

void QuestLevel::ReportStarted(const std::string& customData) const
{
    ShowStarted();
    MoravixSdk::Get().TrackLevelStarted(tag, number, 0, customData);
}

void QuestLevel::ReportCompleted(const std::string& customData) const
{
    ShowEnded("green");
    MoravixSdk::Get().TrackLevelCompleted(tag, number, 0, customData);
}

void QuestLevel::SaveProgress(int number) { SaveServicePrefs::SetInt(progressKey, number, "meta"); }

static void ShowQuestLevel(const QuestLevel& level, std::string_view color, const std::string& event,
                           const std::string& end, bool isKept)
{
    // An ended level 12 gives "(ID: 12)", then "LEVEL ENDED (Tag: 12_Light The Road)" in colour,
    // then the real time.
    QuestLevel::onDisplay("(ID: " + std::to_string(level.number) + ") <color=" + std::string(color) + ">" + event +
                              " (Tag: " + level.tag + ")</color> " + InvariantNumber::Write(float(Time::Real())) + end,
                          isKept);
}

void QuestLevel::ShowLoaded(std::string_view color, std::string_view kind) const
{
    // Unlike a start or an end, a loaded level is displayed without being kept in the log.
    ShowQuestLevel(*this, color, "CURRENT " + std::string(kind) + " LOADED", "", false);
}

void QuestLevel::ShowStarted(std::string_view kind) const
{
    ShowQuestLevel(*this, "yellow", std::string(kind) + " STARTED", "", true);
}

void QuestLevel::ShowEnded(std::string_view color, std::string_view kind) const
{
    ShowQuestLevel(*this, color, std::string(kind) + " ENDED", " ", true);
}
