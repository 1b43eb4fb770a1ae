/*
 * Turns a level ID that keeps growing into a level of the database, and stores the ID and the
 * mixed order in the preferences. `SetSceneToLoad` picks the level and notes its pack and index,
 * from which `SceneNumberInList` answers later. Completing or stepping back moves only
 * `nextSceneID`, which `SaveData` stores.
 */
#include "spare/save/levels/LevelCounter.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/StringUtilities.hpp"

// ---- Preferences

void LevelCounter::LoadLevelInfo()
{
    currentSceneID = nextSceneID = Preferences::GetInt(_idKey, 1);
    try {
        // The standard number parsers throw `std::invalid_argument` or `std::out_of_range`, both
        // of them a `std::logic_error`. The bad text is removed so that the next start does not
        // meet it again.
        mixScenesQueue = StringUtilities::ImportNumbersFromString(Preferences::GetText(_queueKey));
    } catch (const std::logic_error&) {
        Log::Error("The stored order of levels cannot be read: " + std::string(_queueKey), this);
        Preferences::Remove(_queueKey);
    }
}

void LevelCounter::SaveData()
{
    Preferences::SetInt(_idKey, nextSceneID);
    if (!mixScenesQueue.empty())
        Preferences::SetText(_queueKey, StringUtilities::ExportNumbersToString(mixScenesQueue));
}

// ---- Going on

void LevelCounter::CountAsCompleted()
{
    // Only the first call moves on: on level 4 the next ID becomes 5, and a second call changes
    // nothing.
    if (!std::exchange(currentSceneComplete, true)) nextSceneID = currentSceneID + 1;
}

const LevelData* LevelCounter::SetSceneToLoad(int sceneID, const std::optional<std::vector<int>>& availableIDs)
{
    if (AllScenesCount() <= 0) return nullptr;
    const LevelsDatabase& database = *Database();
    int position = database.GetPosition(sceneID);
    if (LoopType() == LoopRepeatType::Mix) position = FindMixedPosition(position);
    currentPackID = database.CalculateLevelPack(position);
    const auto levels = LevelsDatabase::GetAvailableLevels(database.levelsPacks[currentPackID], availableIDs);
    if (levels.empty()) return nullptr;
    // The filtered list can be shorter than the pack, so the index wraps. With `availableIDs` {0,
    // 2, 5} and all three found, index 4 becomes 4 % 3 = 1, and `_indexInPack` is 2, the place in
    // the whole pack.
    const int index = database.GetIndexInPack(position) % int(levels.size());
    _indexInPack = availableIDs ? (*availableIDs)[index] : index;
    return levels[index];
}

int LevelCounter::FindMixedPosition(int position)
{
    const LevelsDatabase& database = *Database();
    // The first round keeps the database's order; with 20 levels, mixing starts at position 20.
    if (position < database.allLevelsCount()) return position;
    const int mixed = database.GetLoopedLevelID(position, mixScenesQueue);
    // The mixed level must lie in the same pack as the position it stands in for. Otherwise the
    // queue is emptied and the database asked again.
    if (mixed >= 0 && database.CalculateLevelPack(mixed) == database.CalculateLevelPack(position)) return mixed;
    Log::Error("The stored order of levels does not fit the packs: " + std::string(_queueKey), this);
    mixScenesQueue.clear();
    return database.GetLoopedLevelID(position, mixScenesQueue);
}

// ---- What others ask

int LevelCounter::AllScenesCount() const { return Database() ? Database()->allLevelsCount() : -1; }

int LevelCounter::CurrentSceneNumber() const
{
    return AllScenesCount() < 0 ? -1 : Database()->CalculateLevelNumber(currentSceneID);
}

int LevelCounter::LoopsCount() const
{
    const int count = AllScenesCount();
    // With 20 levels, position 45 gives 45 / 20 = 2 finished rounds. The check before it also
    // prevents a division by zero.
    return count <= 0 ? -1 : Database()->GetPosition(currentSceneID) / count;
}

int LevelCounter::SceneNumberInList() const
{
    return AllScenesCount() < 0 ? -1 : Database()->CountLevelsBefore(currentPackID) + _indexInPack;
}

const LevelData* LevelCounter::GetSceneDataBySceneID(int sceneID)
{
    if (AllScenesCount() <= 0) return nullptr;
    const LevelsDatabase& database = *Database();
    const int position = FindMixedPosition(database.GetPosition(sceneID));
    return database.levelsPacks[database.CalculateLevelPack(position)].levelData()[database.GetIndexInPack(position)];
}
