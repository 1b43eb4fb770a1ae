/*
 * Turns level IDs and positions of the endless sequence into packs, indices and level numbers. The
 * packs are read as one list in their order, and a position beyond its end wraps round to the
 * start. `FindSkipped` tells which levels later passes leave out, and the ID and number
 * calculations rest on it. Mixed passes live in a queue that the caller owns: `GetLoopedLevelID`
 * fills in the first pass and then has packs added until the position is covered.
 */
#include "spare/save/levels/LevelsDatabase.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include <numeric>

DESCRIBE(LevelsDatabase) { FIELDS(loopType, levelsPacks); }
DESCRIBE(ScenesDatabase) {}
DESCRIBE(TemplateLevelsDatabase) {}

void LevelsDatabase::SetLevelType(LevelType type)
{
    for (LevelsPackData& pack : levelsPacks) pack.SetLevelsType(type);
}

// ---- One pass

int LevelsDatabase::allLevelsCount() const { return levelsPacks.empty() ? -1 : int(GetAllLevelsData().size()); }

int LevelsDatabase::CountLevelsBefore(int pack) const
{
    int count = 0;
    for (int i = 0; i < pack; ++i) count += int(levelsPacks[i].levelData().size());
    return count;
}

LevelsDatabase::Levels LevelsDatabase::GetAllLevelsData(bool exludeNotLooped) const
{
    Levels levels;
    for (const LevelsPackData& pack : levelsPacks)
        for (const LevelData* level : pack.levelData())
            if (!exludeNotLooped || !level->exludeFromLoop) levels.push_back(level);
    return levels;
}

LevelsDatabase::Levels LevelsDatabase::GetAvailableLevels(const LevelsPackData& scenesPack,
                                                          const std::optional<std::vector<int>>& availableIDs)
{
    const Levels all = scenesPack.levelData();
    if (!availableIDs) return all;
    Levels chosen;
    // `at` throws for an index outside the pack. The order of the indices and any repeats are
    // kept.
    for (int index : *availableIDs) chosen.push_back(all.at(index));
    return chosen;
}

/// For each level, whether later passes leave it out. Something must be left to play.
std::vector<bool> LevelsDatabase::FindSkipped() const
{
    // If all levels are excluded from the loop, none is skipped. The search in
    // `GetExludedLevelsCount` would otherwise never end.
    const bool hasLooped = !GetAllLevelsData(true).empty();
    std::vector<bool> skipped;
    for (const LevelData* level : GetAllLevelsData()) skipped.push_back(hasLooped && level->exludeFromLoop);
    return skipped;
}

// ---- The endless sequence

int LevelsDatabase::GetExludedLevelsCount(int currentLevelID) const
{
    const std::vector<bool> isSkipped = FindSkipped();
    const int count = int(isSkipped.size());
    if (count == 0) return 0;
    int skipped = 0;
    // The first pass skips nothing, so the search starts behind it. With three levels, the second
    // of them skipped later, ID 5 stops the search at position 6 with one level skipped, and
    // `GetPosition` gives 5 + 1 - 1 = 5.
    for (int position = count; position - skipped < currentLevelID; ++position) skipped += isSkipped[position % count];
    return skipped;
}

int LevelsDatabase::CalculateLevelNumber(int currentLevelID) const
{
    const Levels levels = GetAllLevelsData();
    const std::vector<bool> isSkipped = FindSkipped();
    const int count = int(levels.size());
    if (count == 0) return 0;
    int number = 0;
    // With the same three levels, the first of them not counted, ID 5 is position 5. Position 4 is
    // skipped, 3 and 0 do not count, so the number is 3.
    for (int position = GetPosition(currentLevelID); position >= 0; --position) {
        const bool isPlayed = position < count || !isSkipped[position % count];
        if (isPlayed && !levels[position % count]->exludeFromCount) ++number;
    }
    return number;
}

/// Before the first level lies the last.
int LevelsDatabase::GetPlaceInPass(int position) const
{
    const int count = allLevelsCount();
    // `%` keeps the sign, so the count is added: with 3 levels, -1 becomes 2.
    return count > 0 ? (position % count + count) % count : 0;
}

int LevelsDatabase::CalculateLevelPack(int position) const
{
    const int place = GetPlaceInPass(position);
    for (int pack = 0; pack < int(levelsPacks.size()); ++pack)
        if (place < CountLevelsBefore(pack + 1)) return pack;
    return -1;
}

int LevelsDatabase::GetIndexInPack(int position) const
{
    return GetPlaceInPass(position) - CountLevelsBefore(CalculateLevelPack(position));
}

// ---- Mixed passes

int LevelsDatabase::GetLoopedLevelID(int position, Queue& queue) const
{
    const int count = allLevelsCount();
    if (count <= 0 || position < 0) return position;
    // A new queue starts with the first pass in its plain order; only what is added behind it gets
    // mixed.
    if (queue.empty()) {
        queue.resize(count);
        std::iota(queue.begin(), queue.end(), 0);
    }
    GetAvailableLoopLevelsNumbersShuffled(queue, position);
    return queue[position];
}

void LevelsDatabase::GetAvailableLoopLevelsNumbersShuffled(Queue& queue, int position) const
{
    const Levels levels = GetAllLevelsData();
    const std::vector<bool> isSkipped = FindSkipped();
    while (int(queue.size()) <= position) {
        const int begin = int(queue.size());
        // The end of the pack in which the queue stops. With packs of 2 and 3 levels, 5 entries
        // grow to 7 and then to 10. From 8 entries, only the rest of the second pack is added.
        const int end = begin - GetIndexInPack(begin) + int(levelsPacks[CalculateLevelPack(begin)].levelData().size());
        std::vector<int> movable;
        for (int next = begin; next < end; ++next) {
            const std::size_t place = next % levels.size();
            queue.push_back(isSkipped[place] ? -1 : next);
            if (!isSkipped[place] && !levels[place]->exludeFromShuffle) movable.push_back(next);
        }
        const std::vector<int> mixed = CollectionsExtensions::ShuffleCopy(movable);
        // If positions 5 and 6 are mixed to 6 and 5, entry 5 becomes 6 and entry 6 becomes 5. The
        // other entries keep what the loop above gave them.
        for (std::size_t i = 0; i < movable.size(); ++i) queue[movable[i]] = mixed[i];
    }
}
