/*
 * Names the fields of the level types and lists a pack's levels through pointers to their common
 * base.
 */
#include "spare/save/levels/LevelData.hpp"

DESCRIBE(LevelData) { FIELDS(exludeFromLoop, exludeFromCount, exludeFromShuffle); }
DESCRIBE(SceneLevelData) { FIELDS(scene); }
DESCRIBE(TemplateLevelData) { FIELDS(templatePath, guid); }
DESCRIBE(LevelsPackData) { FIELDS(name, scenesLevelData, templatesLevelData); }

std::vector<const LevelData*> LevelsPackData::levelData() const
{
    // The pointers lead into the pack's own vectors, so they are valid only until those vectors
    // change.
    std::vector<const LevelData*> levels;
    if (_levelType == LevelType::Scene)
        for (const LevelData& level : scenesLevelData) levels.push_back(&level);
    if (_levelType == LevelType::Template)
        for (const LevelData& level : templatesLevelData) levels.push_back(&level);
    return levels;
}
