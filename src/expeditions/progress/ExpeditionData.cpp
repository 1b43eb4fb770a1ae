/*
 * Keeps the progress of one expedition: a counter of levels, an optional event that takes the
 * place of the numbered level, the locks on entry, and the records of the levels. OnEnabled ties
 * Load and Save to the save service, and both work on one text under GetKey. The counter maps to
 * an actual level through a fixed shuffled order. LevelUp only raises the counter and sets
 * _eraseSceneProgress; while that flag is set, the stored level record still belongs to the
 * previous level.
 */
#include "expeditions/progress/ExpeditionData.hpp"
#include "analytics/CustomEventsService.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include <numeric>

DESCRIBE(ExpeditionData)
{
    FIELDS(_locationType, _expeditionName, _expeditionLocalizationKey, _maxLevels, _energyRequired, _disableGrindLevels,
           _sceneReference, DefaultAvailableResources, _eventsLevelsData, _expeditionInfoData, EnterLocalizationKey);
    OPERATIONS(EndLevel);
}
DESCRIBE(ExpeditionData::SaveData)
{
    FIELDS(Level, Event, NeedEraseProgress, IsDisableEnter, DisableEnterText, EnterLocalizationKey, LevelData,
           LevelsData);
}

void ExpeditionData::OnEnabled()
{
    // Must be copied before the first Load, which overwrites EnterLocalizationKey.
    _authoredLocalizationKey = EnterLocalizationKey;
    SaveServicePrefs::SubcribeStaticOnLoad(this, &ExpeditionData::Load);
    SaveServicePrefs::onSaveCallback.Add(this, &ExpeditionData::Save);
}

// ---- Its locks

void ExpeditionData::SetDisableEnter(bool state, const std::string& text, const std::string& key)
{
    IsDisableEnter = state;
    SetDisableText(text, key);
}

void ExpeditionData::SetDisableText(const std::string& text, const std::string& key)
{
    DisableEnterText = text;
    // A quest without words of its own leaves those of the designer.
    EnterLocalizationKey = text == comingSoon && key.empty() ? _authoredLocalizationKey : key;
}

// ---- The counter of levels

void ExpeditionData::SetLevel(int level)
{
    _level = level;
    // While this is set, EndLevel ignores numbered levels and Load skips the level's record.
    _eraseSceneProgress = true;
}

void ExpeditionData::LevelUp()
{
    _currentEventName.clear(); // its level stays the current one until the next `Load`
    SetLevel(_level + 1);
}

// The levels first come in their authored order, then in 999 shuffled rounds. The seeds are fixed,
// so each call gives the same order, and a saved counter keeps its meaning. Five levels give 5000
// entries. A changed number of levels changes the whole order after the first round.
std::vector<int> ExpeditionData::GetShuffledLevels() const
{
    constexpr int firstSeed = 1551255, shuffledRounds = 999;
    // At least one entry, because GetLoopedLevel divides by the length.
    std::vector<int> authored(std::max(_maxLevels, 1));
    std::iota(authored.begin(), authored.end(), 0);

    std::vector<int> order = authored;
    for (int i = 0; i < shuffledRounds; ++i) {
        std::vector<int> round = authored;
        CollectionsExtensions::Shuffle(round, firstSeed + i);
        // Prevents the same level twice in a row where two rounds meet: after a round that ends in
        // 3, the round 3, 1, 4 becomes 1, 3, 4. A single level has nothing to swap with.
        if (round.size() > 1 && round[0] == order.back()) std::swap(round[0], round[1]);
        order.insert(order.end(), round.begin(), round.end());
    }
    return order;
}

int ExpeditionData::GetLoopedLevel(int level) const
{
    const std::vector<int> order = GetShuffledLevels();
    const int length = int(order.size());
    // Adding the length keeps negative levels in range. With 5000 entries, 5003 leads to entry 3
    // and -1 to entry 4999.
    return order[(level % length + length) % length];
}

// ---- Events

std::optional<int> ExpeditionData::FindEvent(std::string_view key) const
{
    for (int i = 0; i < EventsCount(); ++i)
        if (_eventsLevelsData[i].Label == key) return i;
    return {};
}

// An unknown label also gives 0, just like the first event; FindEvent tells the two apart.
int ExpeditionData::GetIndexLevelData(std::string_view label) const { return FindEvent(label).value_or(0); }

ExpeditionLevelData* ExpeditionData::GetExpeditionLevel(std::string_view key)
{
    const std::optional<int> index = FindEvent(key);
    // The pointer leads into the vector and holds only as long as no events are added or removed.
    return index ? &_eventsLevelsData[*index] : nullptr;
}

ExpeditionLevelData* ExpeditionData::RequireEvent(std::string_view key)
{
    ExpeditionLevelData* const level = GetExpeditionLevel(key);
    if (!level) Log::Error("Event data not founded", this);
    return level;
}

void ExpeditionData::EnableEvent(const std::string& key)
{
    // The name comes first, because MakeEventCurrent finds the event by it.
    _currentEventName = key;
    MakeEventCurrent();
    CustomEventsService::Track_Set_Expedition_Event(key, DisplayLevel());
    Log::Info("Set event: " + key);
}

void ExpeditionData::EndLevel(const std::string& level)
{
    const bool isEvent = !_currentEventName.empty();
    // An event may end whenever its name matches. A numbered level must also have been started,
    // and its progress must not be waiting to be erased, so a second report of the same end does
    // not raise the counter again.
    const bool isDue = isEvent || (Current().IsStarted && !_eraseSceneProgress);
    // Numbered levels are compared by their place in the shuffled order, not by the counter
    // itself. In the first round the two are equal: counter 2 waits for "2".
    if (isDue && level == (isEvent ? _currentEventName : std::to_string(GetLoopedLevel(_level)))) LevelUp();
}

void ExpeditionData::ResetEvent()
{
    _currentEventName.clear();
    // `_defaultLevel` holds a copy of the event's record.
    if (std::exchange(_currentEvent, std::nullopt)) _defaultLevel.Reset();
}

void ExpeditionData::MakeEventCurrent()
{
    if (_currentEventName.empty()) return;
    if (const std::optional<int> index = FindEvent(_currentEventName)) _currentEvent = index;
}

bool ExpeditionData::IsEventStarted(std::string_view key)
{
    const ExpeditionLevelData* const level = RequireEvent(key);
    return level && level->IsStarted;
}

bool ExpeditionData::IsEventGoalComplete(std::string_view key)
{
    ExpeditionLevelData* const level = RequireEvent(key);
    if (!level) return false;
    // Depending on the goal, completion is either worked out from the treasures now or read from a
    // stored flag.
    return level->GoalData.checkByTreasures ? level->GoalData.CheckByTreasure() : level->GoalData.IsComplete;
}

// ---- The current level

void ExpeditionData::StartLevel()
{
    // The start is stamped and reported once, until the flag is reset; entering is reported on
    // each call.
    if (!std::exchange(Current().IsStarted, true)) {
        Current().ExpeditionLevelStartTimestamp = Timestamps::GetTimestampString();
        CustomEventsService::Track_Expedition_Start(ExportExpeditionStartAnalyticsJson());
    }
    CustomEventsService::Track_Expedition_Enter(_expeditionName);
}

void ExpeditionData::ResetStartedFlag()
{
    // With _disableGrindLevels the flag stays set, so coming back does not count as a new start.
    if (!_disableGrindLevels) Current().IsStarted = false;
}

Ref<Sprite> ExpeditionData::GoalIcon() const { return Goal().Icon; }

// A goal of nothing counts as 0, not as complete. 3 of 4 give 0.75.
static float ShareOfGoal(int done, int all) { return all > 0 ? float(done) / float(all) : 0; }

float ExpeditionData::GetNormalizedTargetProgress() const
{
    return ShareOfGoal(TreasuresCompleteCount(), TreasuresCount());
}

float ExpeditionData::GetNormalizedProgress() const { return ShareOfGoal(QuestsCompleteCount(), QuestsCount()); }

const std::vector<ResourceData>& ExpeditionData::AvailableResources() const
{
    const std::vector<ResourceData>& own = Current().ResourcesData.AvailableResources;
    // A level's own list replaces the default one; the two are not merged.
    return own.empty() ? DefaultAvailableResources : own;
}

void ExpeditionData::TrackCollectedItem(CommonItem& item, int count)
{
    Current().ResourcesData.CollectedResourcesData.Add(&item, count);
}

std::string ExpeditionData::ExportExpeditionStartAnalyticsJson() const
{
    Json report = Json::Object();
    report.Set("ExpeditionName", name);
    report.Set("ExpeditionQuestsEvent", _currentEventName);
    report.Set("ExpeditionLevel", DisplayLevel());
    return report.Write();
}

std::string ExpeditionData::ExportExpeditionCompleteAnalyticsJson() const
{
    Json report = Json::Object();
    report.Set("ExpeditionName", name);
    report.Set("ExpeditionLevel", DisplayLevel());
    report.Set("SecondsPassedToComplete",
               Timestamps::SecondsPassedFromTimestamp(Current().ExpeditionLevelStartTimestamp));
    report.Set("ResourcesData", CustomEventsService::GetAllCurrentItem(CollectedResources()));
    return report.Write();
}

// ---- Its record and its row

void ExpeditionData::ResetLevels()
{
    // The counter, the event's name and the locks stay as they are; Load and ResetSaves deal with
    // those themselves.
    _currentEvent.reset();
    _defaultLevel.Reset();
    for (ExpeditionLevelData& level : _eventsLevelsData) level.Reset();
}

/// Migrations leave null where a level has no record; that is no damage.
static std::string WithLevelTexts(const std::string& text)
try {
    Json record = Json::Parse(text);
    // Level records are texts inside the record, so an empty text takes the place of null.
    const auto fill = [](Json& level) { level = level.Is(Json::Kind::Null) ? Json("") : level; };
    if (Json* const level = record.Find("LevelData")) fill(*level);
    if (Json* const levels = record.Find("LevelsData")) {
        if (levels->Is(Json::Kind::Null)) *levels = Json::List();
        for (Json& level : levels->Items()) fill(level);
    }
    return record.Write();
} catch (const JsonError&) {
    // Text that cannot be parsed goes on unchanged, so that Load's own reading deals with it.
    return text;
}

void ExpeditionData::Load()
{
    const std::string key = GetKey(), text = SaveServicePrefs::GetString(key);
    // Without a record, the defaults are set and written at once.
    if (text.empty()) return ResetSaves();
    ResetLevels();
    SaveData saved;
    // After a failed read, the counter, the locks and the event's name keep their values from
    // before. ResetLevels has cleared the current event, so it is looked up again by that name.
    if (!SaveDamage::Read(key, saved, WithLevelTexts(text))) return MakeEventCurrent();

    // A wild counter costs only itself: a quest may depend on the event beside it.
    constexpr int mostLevels = 1'000'000'000;
    const bool isCounterSound = saved.Level >= 0 && saved.Level <= mostLevels;
    if (!isCounterSound) SaveDamage::Report(key);
    _level = isCounterSound ? saved.Level : 0;
    // If the counter is lost and no event is set, the stored record belongs to an unknown level
    // and must not pass for that of level 0.
    _eraseSceneProgress = saved.NeedEraseProgress || (!isCounterSound && saved.Event.empty());
    _currentEventName = saved.Event;
    SetDisableEnter(saved.IsDisableEnter, saved.DisableEnterText, saved.EnterLocalizationKey);

    // If set, this record is still that of the previous level.
    if (!_eraseSceneProgress) _defaultLevel.Load(saved.LevelData, key);
    // Records and events are matched by position, so changing the order of the events would mix up
    // their progress. Events beyond the saved ones stay reset, and surplus records are ignored.
    for (std::size_t i = 0; i < std::min(saved.LevelsData.size(), _eventsLevelsData.size()); ++i)
        _eventsLevelsData[i].Load(saved.LevelsData[i], key);
    MakeEventCurrent();
}

void ExpeditionData::Save()
{
    // Only words that a quest has set, so that the designer may still change his own.
    const bool hasAuthoredWords = DisableEnterText == comingSoon && EnterLocalizationKey == _authoredLocalizationKey;
    // The values are assigned by position, so they must follow the order of the fields in
    // SaveData.
    SaveData record{_level,
                    _currentEventName,
                    _eraseSceneProgress,
                    IsDisableEnter,
                    DisableEnterText,
                    hasAuthoredWords ? "" : EnterLocalizationKey,
                    Current().Save(),
                    {}};
    for (const ExpeditionLevelData& level : _eventsLevelsData) record.LevelsData.push_back(level.Save());
    SaveServicePrefs::SetString(GetKey(), WriteRecord(record));
}

void ExpeditionData::ResetSaves()
{
    _level = 0;
    _eraseSceneProgress = false;
    // ResetLevels leaves the event's name alone, so without this call the record saved below would
    // still carry the event.
    ResetEvent();
    SetDisableEnter(false, comingSoon, {});
    ResetLevels();
    Save();
}

void ExpeditionData::Import(const TableDataRow& row)
{
    // The present value is handed over as the fallback.
    _energyRequired = row.TryGetValue("Energy needed", _energyRequired, 0, CellText::Most::count);
}

TableDataRow ExpeditionData::Export() const
{
    TableDataRow row(name);
    // The heading must stay the same as in Import, or an exported table could not be read back.
    row.AddColumn("Energy needed", _energyRequired);
    return row;
}
