#pragma once
#include "engine/object/Component.hpp"
#include "save/scenes/ILevelInfo.hpp"
#include "spare/save/levels/LevelsDatabase.hpp"

/// Base class of all level loaders. Remembers how far the player has come, and in which order he plays the levels
/// again. If there are no levels, their numbers and counts are -1.
class LevelCounter : public Component, public ILevelInfo {
public:
    static constexpr int order = -150;

    int CurrentSceneNumber() const override;
    int CurrentSceneID() const override { return currentSceneID; }
    int CurrentPackID() const override { return currentPackID; }
    int LoopsCount() const override;
    int AllScenesCount() const;
    /// The index of the loaded level among all levels of the database.
    int SceneNumberInList() const;
    /// The level with this ID; null if there are no levels. Use this only with `LoopRepeatType::Mix`.
    const LevelData* GetSceneDataBySceneID(int sceneID);

protected:
    LevelCounter(std::string_view idKey, std::string_view queueKey) : _idKey(idKey), _queueKey(queueKey) {}
    virtual Ref<const LevelsDatabase> Database() const = 0;
    virtual LoopRepeatType LoopType() const { return Database()->loopType; }

    void LoadLevelInfo();
    void SaveData();
    void CountAsCompleted();
    void StepBack() { nextSceneID = currentSceneID - 1; }
    /// Makes this level the current one and returns it; null if there are no levels. `availableIDs`: plays only these
    /// levels of the pack.
    const LevelData* SetSceneToLoad(int sceneID, const std::optional<std::vector<int>>& availableIDs = {});

    int currentSceneID = 1, nextSceneID = 1;

private:
    int FindMixedPosition(int position);

    const std::string_view _idKey, _queueKey;
    LevelsDatabase::Queue mixScenesQueue;
    bool currentSceneComplete = false;
    int currentPackID = 0;
    int _indexInPack = -1;
};
