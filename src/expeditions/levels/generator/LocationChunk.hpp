#pragma once
#include "expeditions/levels/spawns/DoorSpawn.hpp"
#include "expeditions/levels/spawns/KeySpawn.hpp"
#include "kernel/assets/ResourcesReference.hpp"

class SandPresetsConfig;

struct SpawnChestInfo {
    int SpawnID = 0; ///< which of the piece's places
    Ref<SceneObject> Template;
    DESCRIBED(SpawnChestInfo);
};

/// The piece that fills a slot in one layout, and what it holds there.
struct LevelChunkInfo {
    ResourcesTemplateReference SavedTemplateReference; ///< no path = the slot is empty
    std::string EventName;                             ///< for `DisableObjectInExpedition`; empty = the active one
    std::vector<SpawnChestInfo> ChestsSpawnInfo;
    bool MainGoalChunk = false;      ///< it keeps its places for the goal
    bool spawnPickaxeReward = false; ///< it keeps its super pickaxes
    KeySpawn::KeyType KeyType = KeySpawn::KeyType::None;
    ::DoorType DoorType = ::DoorType::None;
    int SelectNpc = 0; ///< below 0 = nobody
    bool DisableRecipe = false;
    int SandLevel = -1;                         ///< of the tool that its sand needs; below 0 = as the piece has it
    Ref<::SandPresetsConfig> SandPresetsConfig; ///< none = its sand stays as it is
    int SandLayer = 0;                          ///< which of its presets
    DESCRIBED(LevelChunkInfo);
};

/// One slot of a `LocationGenerator`. Its name comes before the save keys of its piece, so it never changes.
class LocationChunk final : public Component {
public:
    DESCRIBED(LocationChunk);

    Vector3 size{20, 10, 20}; ///< metres

    bool HasSavedChunk(int level) const;
    /// The piece wakes at the end of the call, when it is as the layout wants it.
    void Generate(int level, bool useNameForChunkSaveKeys);

private:
    static void BindSaveKeys(const SceneObject& piece, const std::string& slotName);
    static void FillSpawns(const SceneObject& piece, const LevelChunkInfo& info);
    static void LeaveOut(const SceneObject& piece, const LevelChunkInfo& info);
    static void SetUpSand(const SceneObject& piece, const LevelChunkInfo& info);

    std::vector<LevelChunkInfo> _levelChunks; ///< by layout; it is empty in those beyond the list
};
