#pragma once
#include "engine/object/Asset.hpp"
#include "spare/save/levels/LevelData.hpp"
#include <optional>

/// The order of all passes after the first.
enum class LoopRepeatType : int { Mix, Repeat };
ENUM_NAMES(LoopRepeatType, Mix, Repeat)

/// The packs of levels, which are played through again and again. A level ID counts from 1 the levels that were played;
/// a position counts from 0 all places of that endless sequence, also those that later passes skip.
class LevelsDatabase : public Asset {
public:
    DESCRIBED(LevelsDatabase);
    using Levels = std::vector<const LevelData*>;
    /// For each position the one that is played in its place; -1 where that is skipped.
    using Queue = std::vector<int>;

    LoopRepeatType loopType = LoopRepeatType::Mix;
    std::vector<LevelsPackData> levelsPacks;
    /// Sets the type of its packs, too.
    void SetLevelType(LevelType type);

    int allLevelsCount() const; ///< -1 without packs
    int CountLevelsBefore(int pack) const;
    Levels GetAllLevelsData(bool exludeNotLooped = false) const;
    /// The levels at these indices, or all.
    static Levels GetAvailableLevels(const LevelsPackData& scenesPack,
                                     const std::optional<std::vector<int>>& availableIDs = {});

    /// How many levels were skipped on the way to this one.
    int GetExludedLevelsCount(int currentLevelID) const;
    int GetPosition(int levelID) const { return levelID + GetExludedLevelsCount(levelID) - 1; }
    /// The number of the level as the player sees it.
    int CalculateLevelNumber(int currentLevelID) const;
    int CalculateLevelPack(int position) const; ///< -1 without levels
    int GetIndexInPack(int position) const;

    /// The queue's entry; the queue grows by whole packs until it has one.
    int GetLoopedLevelID(int position, Queue& queue) const;

private:
    void GetAvailableLoopLevelsNumbersShuffled(Queue& queue, int position) const;
    std::vector<bool> FindSkipped() const;
    int GetPlaceInPass(int position) const;
};

class ScenesDatabase final : public LevelsDatabase {
public:
    DESCRIBED(ScenesDatabase);

protected:
    void OnEnabled() override { SetLevelType(LevelType::Scene); }
};

class TemplateLevelsDatabase final : public LevelsDatabase {
public:
    DESCRIBED(TemplateLevelsDatabase);

protected:
    void OnEnabled() override { SetLevelType(LevelType::Template); }
};
