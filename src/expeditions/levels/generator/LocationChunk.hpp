#pragma once
#include "expeditions/levels/spawns/DoorSpawn.hpp"
#include "expeditions/levels/spawns/KeySpawn.hpp"
#include "kernel/assets/ResourcesReference.hpp"

class SandPresetsConfig;

struct SpawnChestInfo {
    int SpawnID = 0; ///< index of the `ChestSpawn` in the piece
    Ref<SceneObject> Template;
    DESCRIBED(SpawnChestInfo);
};

/// Says which piece fills a slot in one of the layouts, and what is changed in that piece.
struct LevelChunkInfo {
    ResourcesTemplateReference SavedTemplateReference; ///< no path = the slot is empty
    std::string EventName; ///< event for `DisableObjectInExpedition`; empty = the active event
    std::vector<SpawnChestInfo> ChestsSpawnInfo;
    bool MainGoalChunk = false;      ///< keeps the piece's `MainGoalSpawn` switched on
    bool spawnPickaxeReward = false; ///< keeps the piece's super pickaxes switched on
    KeySpawn::KeyType KeyType = KeySpawn::KeyType::None;
    ::DoorType DoorType = ::DoorType::None;
    int SelectNpc = 0; ///< index of the one villager who is shown; below 0 = nobody
    bool DisableRecipe = false;
    int SandLevel = -1;                         ///< tool level that the sand needs; below 0 = as authored
    Ref<::SandPresetsConfig> SandPresetsConfig; ///< none = the sand stays as authored
    int SandLayer = 0;                          ///< index of the preset in `SandPresetsConfig`
    DESCRIBED(LevelChunkInfo);
};

/// One slot of a `LocationGenerator`. Never rename its object: the save keys of the piece begin with that name.
class LocationChunk final : public Component {
public:
    DESCRIBED(LocationChunk);

    Vector3 size{20, 10, 20}; ///< metres

    bool HasSavedChunk(int level) const;
    /// Puts the layout's piece into this slot. The piece wakes at the end of the call, when it is completely set up.
    void Generate(int level, bool useNameForChunkSaveKeys);

private:
    static void BindSaveKeys(const SceneObject& piece, const std::string& slotName);
    static void FillSpawns(const SceneObject& piece, const LevelChunkInfo& info);
    static void LeaveOut(const SceneObject& piece, const LevelChunkInfo& info);
    static void SetUpSand(const SceneObject& piece, const LevelChunkInfo& info);

    std::vector<LevelChunkInfo> _levelChunks; ///< one for each layout; without an entry the slot is empty
};
