/*
 * Records by tag which levels were begun and finished, and numbers them for the developer's event
 * log. A begun level joins a queue whose front is the one shown as started; a finish takes the
 * front away and shows the next. A finish or failure that counts also raises a global number. The
 * tags live in one shared `LevelTags` and are saved as a single text, while the number has a key
 * of its own.
 */
#include "config/analytics/LevelEventsService.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "engine/time/Time.hpp"
#include "hud/UIDebugEventLogs.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>

static constexpr std::string_view tagsKey = "level_events_service_tags", numberKey = "Global_event_level_id";

namespace {
// A tag stays in `startTags` and `finishTags` after its level has ended, so a level that is played
// again isn't counted as a new start or finish.
struct LevelTags {
    std::vector<std::string> startTags, finishTags;
    std::vector<std::string> trackStartLevelQueue; ///< begun, but not finished; the first one is shown
    DESCRIBED(LevelTags);
};
}
DESCRIBE(LevelTags) { FIELDS(startTags, finishTags, trackStartLevelQueue); }
static LevelTags& LiveTags() { return Engine::Get().Shared<LevelTags>(); }

// The numbering begins at 1 when nothing is saved yet.
int LevelEventsService::GlobalLevelEventID() { return Preferences::GetInt(numberKey, 1); }
void LevelEventsService::SetGlobalLevelEventID(int value) { Preferences::SetInt(numberKey, value); }

// ---- What the developer sees

static void Display(const std::string& color, const std::string& event, const std::string& tag)
{
    const UIDebugEventLogs* const logs = UIDebugEventLogs::Instance();
    if (!logs) return;
    logs->DisplayEvent("(ID: " + std::to_string(LevelEventsService::GlobalLevelEventID()) + ") <color=" + color +
                           ">LEVEL " + event + " (Tag: " + tag + ")</color> " +
                           InvariantNumber::Write(float(Time::Real())),
                       true);
}

static void DisplayNextStart()
{
    if (!LiveTags().trackStartLevelQueue.empty()) Display("yellow", "STARTED", LiveTags().trackStartLevelQueue.front());
}

// ---- Levels

static bool AddNew(std::vector<std::string>& tags, const std::string& tag)
{
    if (std::find(tags.begin(), tags.end(), tag) != tags.end()) return false;
    tags.push_back(tag);
    return true;
}

void LevelEventsService::TrackLevelStarted(const std::string& tag)
{
    if (!AddNew(LiveTags().startTags, tag)) return;
    LiveTags().trackStartLevelQueue.push_back(tag);
    // If others are waiting, the STARTED line is held back until `TrackLevelFinished` brings this
    // tag to the front.
    if (LiveTags().trackStartLevelQueue.size() == 1) DisplayNextStart();
    SaveTags();
}

void LevelEventsService::TrackLevelFinished(const std::string& tag)
{
    auto& queue = LiveTags().trackStartLevelQueue;
    if (!AddNew(LiveTags().finishTags, tag) || queue.empty()) return;
    // Displayed before the number rises, so the line bears the ID of the level that ended. With ID
    // 4, COMPLETED shows 4, then 5 is stored, and the next STARTED shows 5.
    Display("green", "COMPLETED", tag);
    SetGlobalLevelEventID(GlobalLevelEventID() + 1);
    queue.erase(queue.begin());
    DisplayNextStart();
    SaveTags();
}

void LevelEventsService::TrackLevelFailed(const std::string& tag, bool clearQueue)
{
    auto& queue = LiveTags().trackStartLevelQueue;
    if (queue.empty()) return;
    Display("red", "FAILED", tag);
    // Unlike a finish, a failure notes no tag, so one level can fail several times, each time with
    // a new ID.
    SetGlobalLevelEventID(GlobalLevelEventID() + 1);
    if (clearQueue) queue.clear();
}

// ---- Between two runs

void LevelEventsService::SaveTags() { Preferences::SetText(tagsKey, WriteRecord(LiveTags())); }

void LevelEventsService::LoadQueueAndTags()
{
    // Keeps the saved text, which is read next. Without one, the tags stay empty.
    ClearQueueAndTags(false);
    if (const std::string saved = Preferences::GetText(tagsKey); !saved.empty()) ReadRecord(LiveTags(), saved);
}

void LevelEventsService::ClearQueueAndTags(bool deleteKey)
{
    // Resets only the tags and the queue; the global number stays, even with `deleteKey`.
    LiveTags() = {};
    if (deleteKey) Preferences::Remove(tagsKey);
}
