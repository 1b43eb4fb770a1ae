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
    ResourcesTemplateReference SavedTemplateReference; ///< without a path, the slot stays empty
    std::string EventName; ///< shows the piece as it is during this event; empty = the active event
    std::vector<SpawnChestInfo> ChestsSpawnInfo;
    bool MainGoalChunk = false;      ///< false: the piece's `MainGoalSpawn` is switched off
    bool spawnPickaxeReward = false; ///< false: the piece's super pickaxes are switched off
    KeySpawn::KeyType KeyType = KeySpawn::KeyType::None;
    ::DoorType DoorType = ::DoorType::None;
    int SelectNpc = 0; ///< index of the one villager who is shown; below 0 = nobody
    bool DisableRecipe = false;
    int SandLevel = -1;                         ///< tool level that is needed against the sand; below 0 = as authored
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
    /// Puts a piece into this slot. `level`: index of the layout that names the piece. The piece wakes at the end of
    /// the call, when it is completely set up.
    void Generate(int level, bool useNameForChunkSaveKeys);

private:
    static void BindSaveKeys(const SceneObject& piece, const std::string& slotName);
    static void BindOwnKeys(const SceneObject& piece, const std::string& slotName);
    static void FillSpawns(const SceneObject& piece, const LevelChunkInfo& info);
    static void LeaveOut(const SceneObject& piece, const LevelChunkInfo& info);
    static void SetUpSand(const SceneObject& piece, const LevelChunkInfo& info);

    std::vector<LevelChunkInfo> _levelChunks; ///< one for each layout; without an entry the slot is empty
};
