#pragma once
#include "save/scenes/ILevelLoader.hpp"
#include "spare/save/levels/LevelCounter.hpp"

/// Loads each level as a scene of its own. Each of these scenes has a loader for the next level.
class LevelLoadSystem final : public LevelCounter, public IAsyncLevelLoader {
public:
    DESCRIBED(LevelLoadSystem);
    LevelLoadSystem() : LevelCounter("SceneID", "MixedScenesQueue") {}

    void CompleteLevel() override { CountAsCompleted(); }
    void SetPreviousLevel() override { StepBack(); }
    void LoadNextLevel() override;
    std::shared_ptr<PreparedScene> LoadNextLevelAsync() override;
    /// Whether any loader has loaded a level in this run of the game.
    bool SceneValid() const override;

protected:
    void OnWake() override;
    Ref<const LevelsDatabase> Database() const override { return scenesDatabase; }

private:
    const SceneLevelData* ChooseNext();

    Ref<ScenesDatabase> scenesDatabase;
    bool _loadNextAtStart = false; ///< opens the next level when this scene starts, unless it is this scene
};
