/*
 * Keeps the tags of started and finished levels and a queue of levels under way, and passes lines
 * about them to onDisplay. A start appends to the queue; a finish or a failure raises the level
 * number, which is stored in Preferences by itself. The lists are shared through the engine and
 * last beyond the run only through SaveTags, which writes them as one record that LoadQueueAndTags
 * reads back.
 */
#include "analytics/LevelEventsService.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>

static constexpr std::string_view levelTagsKey = "level_events_service_tags", levelNumberKey = "Global_event_level_id";

namespace {
struct LevelTags {
    std::vector<std::string> startTags, finishTags;
    /// Levels that are begun but not finished; the developer sees the first one.
    std::vector<std::string> trackStartLevelQueue;
    DESCRIBED(LevelTags);
};
}
DESCRIBE(LevelTags) { FIELDS(startTags, finishTags, trackStartLevelQueue); }
static LevelTags& TagsOfThisRun() { return Engine::Get().Shared<LevelTags>(); }

// Without a stored number, counting starts at 1.
int LevelEventsService::GlobalLevelEventID() { return Preferences::GetInt(levelNumberKey, 1); }
void LevelEventsService::SetGlobalLevelEventID(int value) { Preferences::SetInt(levelNumberKey, value); }

// ---- What the developer sees

static void DisplayLevelEvent(const std::string& color, const std::string& event, const std::string& tag,
                              const std::string& end = " ")
{
    LevelEventsService::onDisplay("(ID: " + std::to_string(LevelEventsService::GlobalLevelEventID()) +
                                  ") <color=" + color + ">LEVEL " + event + " (Tag: " + tag + ")</color> " +
                                  InvariantNumber::Write(float(Time::Real())) + end);
}

static void DisplayNextLevel()
{
    if (!TagsOfThisRun().trackStartLevelQueue.empty())
        DisplayLevelEvent("yellow", "STARTED", TagsOfThisRun().trackStartLevelQueue.front(), "");
}

// ---- Levels

static bool AddNewLevelTag(std::vector<std::string>& tags, const std::string& tag)
{
    // A tag is accepted once per list, so a repeated call for the same level changes nothing until
    // the lists are cleared.
    if (std::find(tags.begin(), tags.end(), tag) != tags.end()) return false;
    tags.push_back(tag);
    return true;
}

void LevelEventsService::TrackLevelStarted(const std::string& tag)
{
    if (!AddNewLevelTag(TagsOfThisRun().startTags, tag)) return;
    TagsOfThisRun().trackStartLevelQueue.push_back(tag);
    // With more than one entry, the front of the queue is unchanged and has already been shown.
    if (TagsOfThisRun().trackStartLevelQueue.size() == 1) DisplayNextLevel();
    SaveTags();
}

void LevelEventsService::TrackLevelFinished(const std::string& tag)
{
    auto& queue = TagsOfThisRun().trackStartLevelQueue;
    if (!AddNewLevelTag(TagsOfThisRun().finishTags, tag) || queue.empty()) return;
    // The line reads the current number itself, so it must be shown before the number rises: with
    // number 4, the finish is shown with 4 and the next start with 5.
    DisplayLevelEvent("green", "COMPLETED", tag);
    SetGlobalLevelEventID(GlobalLevelEventID() + 1);
    queue.erase(queue.begin());
    DisplayNextLevel();
    SaveTags();
}

void LevelEventsService::TrackLevelFailed(const std::string& tag, bool clearQueue)
{
    auto& queue = TagsOfThisRun().trackStartLevelQueue;
    if (queue.empty()) return;
    DisplayLevelEvent("red", "FAILED", tag);
    SetGlobalLevelEventID(GlobalLevelEventID() + 1);
    // Without clearQueue the level stays in the queue, although the number has moved on.
    if (clearQueue) queue.clear();
}

// ---- Between two runs

void LevelEventsService::SaveTags() { Preferences::SetText(levelTagsKey, WriteRecord(TagsOfThisRun())); }

void LevelEventsService::LoadQueueAndTags()
{
    // The key must survive this call, because the saved text is read right after it. If nothing
    // was saved, the lists stay empty.
    ClearQueueAndTags(false);
    if (const std::string saved = Preferences::GetText(levelTagsKey); !saved.empty())
        ReadRecord(TagsOfThisRun(), saved);
}

void LevelEventsService::ClearQueueAndTags(bool deleteKey)
{
    TagsOfThisRun() = {};
    if (deleteKey) Preferences::Remove(levelTagsKey);
}
