/*
 * Fills one slot of a level with the piece chosen for that level and adapts the copy to its
 * `LevelChunkInfo`. `Generate` switches the slot off, copies the template, and then runs keys,
 * spawns, the keys of spawned nodes, removals and sand in that order before switching the slot on.
 * The steps share only the piece, the info and the slot's name, and find their targets by
 * searching the piece, inactive objects included.
 */
#include "expeditions/levels/generator/LocationChunk.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/DisableObjectInExpedition.hpp"
#include "expeditions/levels/spawns/BlueprintSpawn.hpp"
#include "expeditions/levels/spawns/ChestSpawn.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "expeditions/levels/spawns/NPCSpawn.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/sand/SandPresetsConfig.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "save/keys/SaveKeysGroup.hpp"
#include "save/keys/TemplateSaveKeysContainer.hpp"
#include "shop/rewards/GameplayReward.hpp"

DESCRIBE(SpawnChestInfo) { FIELDS(SpawnID, Template); }
DESCRIBE(LevelChunkInfo)
{
    FIELDS(SavedTemplateReference, EventName, ChestsSpawnInfo, MainGoalChunk, spawnPickaxeReward, KeyType, DoorType,
           SelectNpc, DisableRecipe, SandLevel, SandPresetsConfig, SandLayer);
}
DESCRIBE(LocationChunk) { FIELDS(size, _levelChunks); }

/// While its slot is off, nothing in a piece counts as active.
template <class T> static std::vector<T*> AllInPiece(const SceneObject& piece)
{
    return piece.GetComponentsInChildren<T>(SceneObject::Search::All);
}

bool LocationChunk::HasSavedChunk(int level) const
{
    return level >= 0 && level < int(_levelChunks.size()) && _levelChunks[level].SavedTemplateReference.IsValid();
}

void LocationChunk::Generate(int level, bool useNameForChunkSaveKeys)
{
    // A level without a piece is normal and leaves the slot untouched, whereas a valid reference
    // that fails to load is an error.
    if (!HasSavedChunk(level)) return;
    const LevelChunkInfo& info = _levelChunks[level];
    const SceneObject* const original = info.SavedTemplateReference.LoadAsset<SceneObject>();
    if (!original) return Log::Error("There is no such piece", this);

    // The slot stays off until the copy has its keys, spawns and settings, so the piece becomes
    // active only as a finished whole.
    Owner().SetActive(false);
    SceneObject& piece = original->Copy(&Owner());
    piece.SetLocalPosition({});
    // The name keeps keys apart when the same piece stands in several slots. An empty name means
    // that keys get no prefix.
    const std::string slotName = useNameForChunkSaveKeys ? Owner().name : "";
    BindSaveKeys(piece, slotName);
    FillSpawns(piece, info);
    BindOwnKeys(piece, slotName);
    // Comes after the spawns, so that its searches also reach what they have put below the piece.
    LeaveOut(piece, info);
    SetUpSand(piece, info);
    Owner().SetActive(true);
}

/// To be called before anything is spawned, as what is spawned takes its keys from these groups.
void LocationChunk::BindSaveKeys(const SceneObject& piece, const std::string& slotName)
{
    // Called even with an empty name; only the prefixes below depend on one.
    if (auto* const keys = piece.GetComponent<TemplateSaveKeysContainer>()) keys->Init(slotName);
    if (slotName.empty()) return;
    for (auto* group : AllInPiece<SaveKeysGroup>(piece)) group->AddPrefix(slotName + "-");
}

/// To be called once all has been spawned, as a chest may bring nodes that have keys of their own.
void LocationChunk::BindOwnKeys(const SceneObject& piece, const std::string& slotName)
{
    if (slotName.empty()) return;
    // In a slot named "A" the key "ore" becomes "A-ore". A node without a key of its own must stay
    // without one, so it gets no bare prefix.
    for (auto* node : AllInPiece<ExtractableResourceSpawn>(piece))
        if (!node->CustomSaveKey().empty()) node->SetCustomSaveKey(slotName + "-" + node->CustomSaveKey());
}

void LocationChunk::FillSpawns(const SceneObject& piece, const LevelChunkInfo& info)
{
    const std::vector<ChestSpawn*> places = AllInPiece<ChestSpawn>(piece);
    for (const auto& [id, chest] : info.ChestsSpawnInfo) {
        // The id is an index into the places in the order of the search: with 3 places, 0 to 2 are
        // valid. A wrong id is logged and the remaining chests are still spawned.
        if (id < 0 || id >= int(places.size()))
            Log::Error("It has no ChestSpawn " + std::to_string(id), &piece);
        else if (chest)
            places[id]->Spawn(*chest);
    }
    // A place that exists is told the type even if it is `None`. A missing place is an error only
    // if the level wants a key; doors below follow the same rule.
    if (auto* const key = piece.GetComponentInChildren<KeySpawn>(SceneObject::Search::All))
        key->Spawn(info.KeyType);
    else if (info.KeyType != KeySpawn::KeyType::None)
        Log::Error("It has no KeySpawn", &piece);
    if (auto* const door = piece.GetComponentInChildren<DoorSpawn>(SceneObject::Search::All))
        door->SetType(info.DoorType);
    else if (info.DoorType != DoorType::None)
        Log::Error("It has no DoorSpawn", &piece);
    for (const auto* villagers : AllInPiece<NPCSpawn>(piece)) villagers->SelectNPC(info.SelectNpc);
}

void LocationChunk::LeaveOut(const SceneObject& piece, const LevelChunkInfo& info)
{
    for (auto* reward : AllInPiece<GameplayReward>(piece)) {
        // Rewards of other types always stay; a super pickaxe stays only if the level grants it.
        if (info.spawnPickaxeReward || reward->Type() != GameplayRewardType::SuperPickaxe) continue;
        reward->SetEnable(false);
        reward->Deactivate();
        reward->Owner().SetActive(false);
    }
    if (info.DisableRecipe)
        for (const auto* blueprint : AllInPiece<BlueprintSpawn>(piece)) blueprint->DisableRecipe();
    // This call also marks the component as asked, so its own first frame does not decide again by
    // the active event. An empty `EventName` still means the active event.
    for (auto* object : AllInPiece<DisableObjectInExpedition>(piece)) object->DisableObject(info.EventName);
    // The same piece can serve in several slots, so its goal is switched off wherever the level
    // does not mark the main goal.
    if (!info.MainGoalChunk)
        for (const auto* goal : AllInPiece<MainGoalSpawn>(piece)) goal->Owner().SetActive(false);
}

void LocationChunk::SetUpSand(const SceneObject& piece, const LevelChunkInfo& info)
{
    const std::vector<SandPlaneGameplay*> patches = AllInPiece<SandPlaneGameplay>(piece);
    // A negative `SandLevel` leaves each patch with its own requirement, while 0 is a level like
    // any other and is applied.
    if (info.SandLevel >= 0)
        for (auto* patch : patches) {
            patch->UseRequiredLevel = true;
            patch->ToolRequiredLevel = info.SandLevel;
        }
    // A piece without sand or a level without presets is no error.
    if (patches.empty() || !info.SandPresetsConfig) return;
    const std::vector<SandPreset>& presets = info.SandPresetsConfig->Presets();
    // With 4 presets, 0 to 3 are valid. A wrong index is logged and no preset is applied, but the
    // required tool level set above remains.
    if (info.SandLayer < 0 || info.SandLayer >= int(presets.size()))
        return Log::Error("There is no SandLayer " + std::to_string(info.SandLayer), info.SandPresetsConfig.Get());
    // Only the first patch found gets the preset, whereas the tool level goes to all of them.
    patches.front()->ApplyPreset(presets[info.SandLayer]);
}
