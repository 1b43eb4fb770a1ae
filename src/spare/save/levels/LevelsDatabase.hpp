#pragma once
#include "engine/object/Asset.hpp"
#include "spare/save/levels/LevelData.hpp"
#include <optional>

/// The order of the levels when they are played again: mixed anew, or the same as the first time.
enum class LoopRepeatType : int { Mix, Repeat };
ENUM_NAMES(LoopRepeatType, Mix, Repeat)

/// Levels that are played in an endless sequence: after the last one they begin again, but some are then skipped.
/// Positions count all levels of this sequence, from 0. Level IDs count only those that are not skipped, from 1.
class LevelsDatabase : public Asset {
public:
    DESCRIBED(LevelsDatabase);
    using Levels = std::vector<const LevelData*>;
    /// The mixed order: if entry 7 is 5, then position 7 plays the level of position 5. If it is -1, position 7 is
    /// skipped.
    using Queue = std::vector<int>;

    LoopRepeatType loopType = LoopRepeatType::Mix;
    std::vector<LevelsPackData> levelsPacks;
    /// Sets the type of all packs.
    void SetLevelType(LevelType type);

    int allLevelsCount() const; ///< -1 without packs
    int CountLevelsBefore(int pack) const;
    Levels GetAllLevelsData(bool exludeNotLooped = false) const;
    /// The levels of the pack at these indices; without indices, all levels of the pack.
    static Levels GetAvailableLevels(const LevelsPackData& scenesPack,
                                     const std::optional<std::vector<int>>& availableIDs = {});

    /// How many levels are skipped before this level.
    int GetExludedLevelsCount(int currentLevelID) const;
    int GetPosition(int levelID) const { return levelID + GetExludedLevelsCount(levelID) - 1; }
    /// The number of the level as the player sees it.
    int CalculateLevelNumber(int currentLevelID) const;
    int CalculateLevelPack(int position) const; ///< -1 without levels
    int GetIndexInPack(int position) const;

    /// The queue's entry for this position. Lengthens the queue if it is too short.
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
