#pragma once
#include "save/scenes/ILevelLoader.hpp"
#include "spare/save/levels/LevelCounter.hpp"

/// Loads each level, here called a stage, into the same scene. How far the player has come is stored whenever the game
/// saves.
class StageLoader : public LevelCounter, public ILevelLoader {
public:
    DESCRIBED(StageLoader);

    void CompleteLevel() override { CountAsCompleted(); }
    void SetPreviousLevel() override { StepBack(); }
    /// Opens the scene again. Its loader then loads the saved stage.
    void LoadNextLevel() override;
    bool SceneValid() const override { return true; }

    void LoadStageAtStart() { LoadStage(currentSceneID); }
    /// `availableStages`: plays only these stages of the pack.
    void LoadStage(int stageID, const std::optional<std::vector<int>>& availableStages = {});
    const LevelData* GetStageDataByStageNumber(int stageID) { return GetSceneDataBySceneID(stageID); }

protected:
    StageLoader() : LevelCounter("Stage", "MixedStagesQueue") {}
    void OnWake() override;
    virtual bool LoadsAtStart() const = 0;
    virtual void Place(const LevelData& stage) = 0;
};

/// Opens each stage as a second scene, beside the first.
class OneSceneLevelLoader final : public StageLoader {
public:
    DESCRIBED(OneSceneLevelLoader);

private:
    Ref<const LevelsDatabase> Database() const override { return stagesDatabase; }
    LoopRepeatType LoopType() const override { return loopType; }
    bool LoadsAtStart() const override { return loadAtStart; }
    void Place(const LevelData& stage) override;

    Ref<ScenesDatabase> stagesDatabase;
    bool loadAtStart = false;
    LoopRepeatType loopType = LoopRepeatType::Mix; ///< used instead of the database's `loopType`
};

/// Creates each stage from a template.
class TemplateLevelLoader final : public StageLoader {
public:
    DESCRIBED(TemplateLevelLoader);

private:
    Ref<const LevelsDatabase> Database() const override { return stagesDatabase; }
    bool LoadsAtStart() const override { return loadAtAwake; }
    void Place(const LevelData& stage) override;

    Ref<TemplateLevelsDatabase> stagesDatabase;
    bool loadAtAwake = false;
};
