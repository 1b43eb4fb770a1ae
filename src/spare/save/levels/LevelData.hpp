#pragma once
#include "save/scenes/SceneReference.hpp"

/// How a level takes part in the endless sequence of levels. A pass is one round through all levels.
struct LevelData {
    DESCRIBED(LevelData);
    bool exludeFromLoop = false;    ///< true: the level is played in the first pass only
    bool exludeFromCount = false;   ///< true: the level does not raise the number that the player sees
    bool exludeFromShuffle = false; ///< true: the level keeps its place in a mixed pass
};

struct SceneLevelData : LevelData {
    DESCRIBED(SceneLevelData);
    SceneReference scene;
};

struct TemplateLevelData : LevelData {
    DESCRIBED(TemplateLevelData);
    void SetGuidPath(std::string value) { guid = std::move(value); }

    std::string templatePath; ///< such as "content/templates/levels/Dune.json"
    std::string guid;
};

enum class LevelType : int { Scene, Template };
ENUM_NAMES(LevelType, Scene, Template)

/// Levels that stay together: a mixed pass changes their order only within the pack.
struct LevelsPackData {
    DESCRIBED(LevelsPackData);
    /// The entries of `scenesLevelData` or of `templatesLevelData`, depending on the pack's type.
    std::vector<const LevelData*> levelData() const;
    void SetLevelsType(LevelType type) { _levelType = type; }

    std::string name;
    std::vector<SceneLevelData> scenesLevelData;
    std::vector<TemplateLevelData> templatesLevelData;

private:
    LevelType _levelType = LevelType::Scene;
};
